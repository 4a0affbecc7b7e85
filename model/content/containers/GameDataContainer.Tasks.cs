/*
 * Answers queries about tasks, achievements and the bulletin board from the content tables of the
 * same class, keeping no result between calls. The queries by board level build on one another:
 * the rarity asks for the board's highest quest level, which comes from the slots that
 * SlotsOfBoard picks. Lookups with a nullable result report an absent record as null, while the
 * queries by board level throw InvalidOperationException when content gives no answer.
 */
namespace Corvel.Model;

/// <summary>Tasks, achievements and the bulletin board.</summary>
public sealed partial class GameDataContainer
{
    public IReadOnlyList<CyclicTaskDefinition> GetAllCyclicTaskDefinitions() => CyclicTaskDefinitions;

    public CyclicTaskDefinition GetCyclicTaskDefinitionWithId(string id) =>
        CyclicTaskDefinitions.Get(id, "Cyclic task definition not found with id " + id);

    /// <summary>
    /// Null when the document leaves the table out, so callers have to tell that from an empty
    /// list.
    /// </summary>
    public IReadOnlyList<CyclicTaskChestRewardDefinition>? GetAllCyclicTaskChestRewardDefinitions() =>
        CyclicTaskChestRewardDefinitions;

    public EventTaskDefinition? FindEventTaskDefinition(string taskDefinitionId)
    {
        taskDefinitionId.ThrowIfNullOrEmpty(nameof(taskDefinitionId));
        return EventTaskDefinitions.Find(taskDefinitionId);
    }

    /// <summary>
    /// The ids go into a set, so poolIds is walked once and a repeated id brings no task twice: for
    /// a, a and b, each task of the two pools comes once.
    /// </summary>
    public IReadOnlyList<EventTaskDefinition> GetAllEventTaskDefinitionsInPools(IEnumerable<string> poolIds)
    {
        poolIds.ThrowIfNull("poolIdList");
        var pools = poolIds.ToHashSet();
        return EventTaskDefinitions.FindAll(task => pools.Contains(task.TaskPoolId));
    }

    /// <summary>Gathers the stages of each achievement, in the order in which achievements first come in content.</summary>
    public IReadOnlyList<AchievementTaskDefinition> GetAllAchievementTaskDefinitions() =>
    [
        .. from stage in AchievementTaskStageDefinitions
           group stage by stage.AchievementCategory into achievement
           select new AchievementTaskDefinition(
               achievement.Key, [.. achievement.OrderBy(stage => stage.AchievementStageIndex)]),
    ];

    public BulletinBoardQuestLevelDefinition? GetBulletinBoardQuestLevelDefinition(int questLevel) =>
        BulletinBoardQuestLevelDefinitions.FirstOrDefault(definition => definition.QuestLevel == questLevel);

    /// <summary>What an errand pays. Where the game has dropped that since, it is another pay of the same level.</summary>
    public List<ItemAmountDefinition> GetRewardsOf(ITimedQuest quest)
    {
        // When the id is not found, the record with the nearest quest level stands in. For a quest
        // of level 4 and records of levels 1, 3 and 5 the distances are 3, 1 and 1, and MinBy
        // takes the earlier of the last two. The table must hold a record, since MinBy has nothing
        // to give from an empty one.
        var rewards = BulletinBoardRewardDefinitions.Find(quest.RewardsId)
            ?? BulletinBoardRewardDefinitions.MinBy(reward => System.Math.Abs(reward.QuestLevel - quest.QuestLevel))!;
        return InventoryParser.ParseToItemDefinitions(rewards.RewardsRaw!, allowProperties: false);
    }

    public int GetMaxBulletinBoardSlot(int boardLevel)
    {
        // Level 0 counts as a board without slots; for any other level, having none is an error.
        if (boardLevel == 0) return 0;
        var slots = SlotsOfBoard(boardLevel);
        // The highest slot number, not how many slots there are: slots 1, 2 and 4 give 4.
        return slots.Count > 0
            ? slots.Max(slot => slot.Slot)
            : throw new InvalidOperationException($"No bulletin board slot definitions for board level {boardLevel}");
    }

    /// <summary>0 when the slot never offers a quest.</summary>
    public static int GetHighestQuestLevelOfBulletinBoardSlot(BulletinBoardSlotDefinition slotDefinition) => slotDefinition switch
    {
        { LevelWeight9: > 0 } => 9,
        { LevelWeight8: > 0 } => 8,
        { LevelWeight7: > 0 } => 7,
        { LevelWeight6: > 0 } => 6,
        { LevelWeight5: > 0 } => 5,
        { LevelWeight4: > 0 } => 4,
        { LevelWeight3: > 0 } => 3,
        { LevelWeight2: > 0 } => 2,
        { LevelWeight1: > 0 } => 1,
        _ => 0,
    };

    public int GetHighestQuestLevelOfBulletinBoard(int boardLevel)
    {
        // DefaultIfEmpty puts in a 0 for a board without slots, where Max alone would throw, so
        // such a board and one without any weight above zero meet the same exception below.
        var highest = SlotsOfBoard(boardLevel).Select(GetHighestQuestLevelOfBulletinBoardSlot).DefaultIfEmpty().Max();
        return highest > 0
            ? highest
            : throw new InvalidOperationException(
                $"Couldn't find a valid highest quest-level for bulletin-board of level {boardLevel}.");
    }

    public Rarity GetHighestRarityRequirementForBulletinBoard(int boardLevel)
    {
        var questLevel = GetHighestQuestLevelOfBulletinBoard(boardLevel);
        // Only the first record of the level is looked at, and the first entry of its
        // RarityRequirement is taken as the highest, so content has to list that one first. A null
        // or empty list fails the pattern and ends in the exception.
        return BulletinBoardRequirementDefinitions.FirstOrDefault(requirement => requirement.QuestLevel == questLevel)
            is { RarityRequirement: [var highest, ..] }
            ? highest
            : throw new InvalidOperationException($"No rarity is required for bulletin-board quests of level {questLevel}.");
    }

    List<BulletinBoardSlotDefinition> SlotsOfBoard(int boardLevel) =>
        BulletinBoardSlotDefinitions.FindAll(slot => slot.BoardLevel == boardLevel);
}
