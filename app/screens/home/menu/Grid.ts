type Cell = { row: number; column: number }

type Size = { width: number; height: number }

/** Which cells of a menu are taken. It grows downwards and always ends with a free row. */
export class Grid {
  readonly columns: number
  readonly grid: boolean[][]
  /** Every cell before it is taken. */
  lastAvailableCell: Cell = { row: 0, column: 0 }

  constructor(columns: number) {
    this.columns = columns
    this.grid = [Array<boolean>(columns).fill(false)]
  }

  firstAvailableCell(): Cell | undefined {
    for (let row = this.lastAvailableCell.row; row < this.grid.length; row++) {
      const column = this.grid[row]?.indexOf(false) ?? -1
      if (column >= 0) return { row, column }
    }
  }

  /** Nothing for what is wider than the grid. */
  findFittingCell(size: Size): Cell | undefined {
    if (size.width > this.columns) return undefined
    for (let row = this.lastAvailableCell.row; ; row++) {
      for (let column = 0; column < this.columns; column++) {
        if (this.fitsAtCell({ row, column }, size)) return { row, column }
      }
    }
  }

  fitsAtCell({ row, column }: Cell, { width, height }: Size) {
    this.addRowsIfNeeded(row, height)
    for (let below = 0; below < height; below++) {
      if (this.getRemainingColumns({ row: row + below, column }) < width) return false
    }
    return true
  }

  markAsUsed({ row, column }: Cell, { width, height }: Size) {
    this.addRowsIfNeeded(row, height)
    for (const cells of this.grid.slice(row, row + height)) cells.fill(true, column, column + width)
    this.lastAvailableCell = this.firstAvailableCell() ?? this.lastAvailableCell
  }

  /** How many cells are free from here to the next used one. */
  getRemainingColumns({ row, column }: Cell) {
    const used = this.grid[row]?.indexOf(true, column) ?? -1
    return (used < 0 ? this.columns : used) - column
  }

  private addRowsIfNeeded(row: number, height: number) {
    while (this.grid.length <= row + height) this.grid.push(Array<boolean>(this.columns).fill(false))
  }
}
