/** Whether the code that is still to come belongs to another build by now. An installed app has all of its own. */
export const hasNewBuild = async () => false
