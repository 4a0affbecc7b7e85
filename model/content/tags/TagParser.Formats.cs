/*
 * Builds the tag texts that describe a game event, such as its level, faction or result. Each
 * method maps its argument to a string and keeps no state, so equal input gives equal tags. The
 * prefixes and separators are part of the tag: after a change to one of them, a rule that names
 * the old text no longer matches.
 */
namespace Corvel.Model;

/// <summary>Writes the tags of game events. The rules of content name the same texts.</summary>
public static partial class TagParser
{
    /// <summary>
    /// The tag is the name of the enum member, as in the other methods that call ToString, so
    /// renaming a member changes the tag.
    /// </summary>
    public static string FormatTierTag(Tier tier) => tier.ToString();

    public static string FormatFactionTag(FactionColor color) => color.ToString();

    public static string FormatRarityTag(Rarity rarity) => rarity.ToString();

    /// <summary>
    /// Level 5 gives "Level5", without the underscore that quest and equipment levels have.
    /// </summary>
    public static string FormatLevelTag(int level) => $"Level{level}";

    public static string FormatStoryChapterTag(int chapter) => $"Chapter{chapter}";

    public static string FormatStoryMissionTag(int mission) => $"Mission{mission}";

    /// <summary>
    /// The id is the tag itself, with no prefix to keep it apart from other tags.
    /// </summary>
    public static string FormatStoryDifficultyTag(string difficultyId) => difficultyId;

    public static string FormatPortalMissionTag(int mission) => $"Portal{mission}";

    public static string FormatMissionEndConditionTag(EndCondition endCondition) => endCondition.ToString();

    /// <summary>
    /// Nothing is parsed here: the state "Idle" becomes "ToIdle".
    /// </summary>
    public static string ParseToStateTag(string state) => "To" + state;

    public static string ParseFromStateTag(string state) => "From" + state;

    public static string FormatGameplayModeTag(GameplayMode mode) => mode.ToString();

    public static string FormatPortalStageTag(int stageNumber) => $"Stage{stageNumber}";

    public static string FormatPortalBattleTypeTag(PortalBattleType battleType) => battleType.ToString();

    public static string FormatClubBossPlayerRankTag(int rank) => $"Rank{rank}";

    public static string FormatClubBossDefeatedStatus(bool bossDefeated) => bossDefeated ? "Victory" : "Defeat";

    public static string FormatLabVariantTag(LabFloorDefinition floor)
    {
        floor.ThrowIfNull(nameof(floor));
        return "Lab-" + floor.LabVariantId;
    }

    public static string FormatFloorNumberTag(LabFloorDefinition floor)
    {
        floor.ThrowIfNull(nameof(floor));
        return $"Floor-{floor.FloorNumber}";
    }

    /// <summary>
    /// Quests and equipment share one form, so level 5 of either gives "Level_5".
    /// </summary>
    public static string FormatQuestLevelTag(ITimedQuest quest) => $"Level_{quest.QuestLevel}";

    public static string FormatEquipmentLevelTag(IEquipmentItem equipment) => $"Level_{equipment.Level}";

    public static string FormatEquipmentMaxLevelTag() => "MaxLevel";

    public static string FormatStoreSectionTag(string sectionId) => "StoreSection_" + sectionId;

    public static string FormatStoreSectionParentTag(string parentSectionId) => "StoreSectionParent_" + parentSectionId;

    public static string FormatShopProductTag(string productId) => "ShopProduct_" + productId;

    /// <summary>
    /// The count is part of the text: three of a colour end in "_x3", which is a different tag from
    /// "_x2".
    /// </summary>
    public static string FormatFactionCount(FactionColor color, int count) => $"Faction_{color}_x{count}";

    public static string FormatRainbowTeam() => "Faction_Rainbow";

    public static string FormatAllTeamAlive() => "All_Alive";

    public static string FormatMatchColor(FactionColor color) => $"MatchColor_{color}";

    /// <summary>Stands for matches of this size and more.</summary>
    public static string FormatMatchSizeOrMore(int minimumSize) => $"MatchSize_{minimumSize}";
}
