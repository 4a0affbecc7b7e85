namespace Corvel.Model.Ged;

/// <summary>Finds what the bulletin board offers.</summary>
public interface IBulletinBoardDefinitionProvider
{
    IReadOnlyList<BulletinBoardRequirementDefinition> BulletinBoardRequirementDefinitions { get; }

    IReadOnlyList<BulletinBoardRewardDefinition> BulletinBoardRewardDefinitions { get; }

    IReadOnlyList<BulletinBoardSlotDefinition> BulletinBoardSlotDefinitions { get; }

    IReadOnlyList<BulletinBoardQuestLevelDefinition> BulletinBoardQuestLevelDefinitions { get; }

    BulletinBoardQuestLevelDefinition? GetBulletinBoardQuestLevelDefinition(int questLevel);

    int GetMaxBulletinBoardSlot(int boardLevel);

    int GetHighestQuestLevelOfBulletinBoard(int boardLevel);

    Rarity GetHighestRarityRequirementForBulletinBoard(int boardLevel);
}
