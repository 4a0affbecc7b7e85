namespace Corvel.Model.BulletinBoard;

/// <summary>Writes new errands.</summary>
public interface IQuestGenerator
{
    /// <summary>Null where the board has no such place at that level.</summary>
    BulletinBoardQuest? GenerateQuest(int slot, int boardLevel, List<int> usedLocalizationIds);
}

/// <summary>Decides what a new errand is like.</summary>
public interface IQuestDetailsGenerator
{
    int GetQuestLevel(int boardLevel, int slot);

    BulletinBoardRequirementDefinition GetRequirementDefinition(int questLevel);

    BulletinBoardRewardDefinition GetRewardDefinition(int questLevel);

    List<FactionColor> GetFactionRequirements(int characterCount, int maxFactions);

    int GetLocalizationID(int slot, int max, List<int>? usedLocalizationIds);
}
