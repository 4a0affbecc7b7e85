/*
 * Gives access to the four content tables of the bulletin board and to lookups over them. Mind the
 * argument: one lookup takes a quest level, the others a board level.
 */
namespace Corvel.Model.Ged;

/// <summary>Finds what the bulletin board offers.</summary>
public interface IBulletinBoardDefinitionProvider
{
    ContentTable<BulletinBoardRequirementDefinition> BulletinBoardRequirementDefinitions { get; }

    ContentTable<BulletinBoardRewardDefinition> BulletinBoardRewardDefinitions { get; }

    ContentTable<BulletinBoardSlotDefinition> BulletinBoardSlotDefinitions { get; }

    ContentTable<BulletinBoardQuestLevelDefinition> BulletinBoardQuestLevelDefinitions { get; }

    /// <summary>
    /// May return null, so callers must allow for a quest level without an entry.
    /// </summary>
    BulletinBoardQuestLevelDefinition? GetBulletinBoardQuestLevelDefinition(int questLevel);

    int GetMaxBulletinBoardSlot(int boardLevel);

    int GetHighestQuestLevelOfBulletinBoard(int boardLevel);

    Rarity GetHighestRarityRequirementForBulletinBoard(int boardLevel);
}
