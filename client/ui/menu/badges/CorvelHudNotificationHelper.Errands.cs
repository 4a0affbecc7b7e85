namespace Corvel.UI;

public sealed partial class CorvelHudNotificationHelper
{
    /// <summary>Somebody is back with pay, or would have time for an errand.</summary>
    public bool ShouldShowNotificationForBountyBoard()
    {
        if (!_player.IsFeatureUnlocked(FeatureUnlock.BulletinBoard)) return false;
        var quests = _player.BulletinBoardModel.Quests.OfType<ITimedQuest>().ToList();
        return quests.Exists(quest => quest.QuestState == QuestState.Completed
                || quest.QuestState == QuestState.Active && quest.Timer?.TimeExpired(_commandPipeline.Time) == true)
            || quests.Exists(quest => quest.QuestState == QuestState.Inactive && quest.Requirements.RequirementsMet(FindFreeHeroes()));
    }

    List<ICharacterItem> FindFreeHeroes() => [.. Inventory.Characters.Where(hero => _player.BulletinBoardModel.AreCharactersAvailable([hero]))];
}
