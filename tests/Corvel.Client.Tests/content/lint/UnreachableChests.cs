/*
 * Puts a fresh player just behind the mission that opens the task list, then adds up the points of
 * the tasks unlocked at that moment. For each kind of chest the sum, without the two richest
 * tasks, must reach what the chest with the highest demand requires.
 */
namespace Corvel.Client.Tests.Content;

/// <summary>Does the last chest of a day or week open for those who leave two tasks undone, from the day on which the list opens?</summary>
sealed class UnreachableChests : IContentCheck
{
    const int LeftUndone = 2, MissionThatOpensTheList = 5;

    public IEnumerable<string> FindMistakes(WrittenContent content)
    {
        var player = new PlayerSession(content: content.Game).Player;
        // The current mission is the one still to be played, so 6 means that mission 5 is done. It
        // must be set before IsTaskUnlocked is asked.
        player.StoryProgressModel.DefaultDifficultyProgress.CurrentMissionNumber = MissionThatOpensTheList + 1;
        return from chests in content["CyclicTaskChestRewardDefinition"].GroupBy(record => ((CyclicTaskChestRewardDefinition)record.Read).ChestRewardType)
               let last = chests.MaxBy(record => ((CyclicTaskChestRewardDefinition)record.Read).RequiredPoints)!
               let currency = content.Game.GetConfigProvider().GetConfig<string>(TaskListModel.TaskPointCurrencyConfigIds[chests.Key])
               let points = player.TaskListModel.TaskModels
                   .Where(task => task.Definition.TaskType == chests.Key && player.IsTaskUnlocked(task))
                   .Select(task => task.GetRewardDefinitions.Where(item => item.DefinitionId == currency).Sum(item => item.ItemAmount))
                   .OrderDescending().Skip(LeftUndone).Sum()
               where points < ((CyclicTaskChestRewardDefinition)last.Read).RequiredPoints
               select last.Mistake($"with two tasks left undone there are only {points} points", "Ask for fewer, or add a task that is open early");
    }
}
