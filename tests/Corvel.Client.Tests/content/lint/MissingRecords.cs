/*
 * Checks the references between lists by a table instead of code for each type. A row of s_names
 * gives a list, a path to the ids within its records and the list that must know them; a new
 * reference of this kind needs only a new row. FindMistakes takes row by row, gathers the known
 * ids with FindKnown, cuts the written values apart with SplitIds and reports each id that is not
 * known. It works on the written JSON and not on the definitions read from it, so paths must
 * follow the names used in the data.
 */
namespace Corvel.Client.Tests.Content;

using System.Text.RegularExpressions;

/// <summary>Does every record exist that another one names?</summary>
sealed partial class MissingRecords : IContentCheck
{
    /// <summary>Who names whom: a list, a path within its records, and what must be found there.</summary>
    static readonly (string List, string Path, string Named)[] s_names =
    [
        ("StoryMissionDefinition", "LevelId", "BattleLevelDefinition"),
        ("LabFloorDefinition", "BattleLevelDefinitionId", "BattleLevelDefinition"),
        ("LabFloorDefinition", "LabVariantId", "LabVariantDefinition"),
        ("AdventureMissionDefinition", "LevelId", "BattleLevelDefinition"),
        ("StageDefinition", "Data[*].Settings.BattleLevelDefinition", "BattleLevelDefinition"),
        ("EnragedClubBossDefinition", "BattleLevelDefinitionId", "BattleLevelDefinition"),
        ("EnragedClubBossDefinition", "EnemyDefinitionId", "EnemyDefinition"),
        ("EnragedClubBossCycleDefinition", "EnragedClubBossDefinitionId", "EnragedClubBossDefinition"),
        ("BattleLevelDefinition", "EnemyWaveDefinitions[*].WaveEnemyLayoutDefinitions[*].Id", "EnemyDefinition"),
        ("AbilityDefinition", "Effects.EffectGroups[*].EffectDefinitions[*].Arguments.GemDefinitionId", "GemAbilityOwnerDefinition"),
        ("DiaryDefinition", "DiarySetId", "DiarySetDefinition"),
        ("DiarySetDefinition", "VisualizedDifficultyId", "DiaryVisualizedDifficultyDefinition"),
        ("LootDropDefinition", "PityId", "LootDropPityDefinition"),
        ("ShardItemDefinition", "GachaId", "GachaDefinition"),
        ("GachaDefinition", "PoolString", "GachaPoolDefinition.PoolName"),
        ("GachaPoolDefinition", "ItemWeightString", "CharacterDefinition"),
        ("ResourceGeneratorItemDefinition", "GeneratorId", "ResourceGeneratorDefinition.Name"),
        ("ClubBossProgressionDefinition", "ClubBossPool", "ClubBossDefinition"),
        ("ClubBossDefinition", "BossDefinitionId", "EnemyDefinition"),
        ("ShopProductDefinition", "ShopSectionId", "ShopSectionDefinition"),
        ("ShopProductDefinition", "RuleId", "ShopRuleDefinition"),
        ("ShopSectionDefinition", "RuleId", "ShopRuleDefinition"),
        ("ShopRotationDefinition", "ShopSectionId", "ShopSectionDefinition"),
        ("BattlepassDefinition", "CurrencyToFollow", "CurrencyDefinition"),
        ("BattlepassMilestoneDefinition", "BattlepassDefinitionId", "BattlepassDefinition"),
        ("EventQuestsDefinition", "TaskPools", "EventTaskDefinition.TaskPoolId"),
        ("EventQuestsDefinition", "TargetBattlePass", "BattlepassDefinition"),
        ("CyclicTaskDefinition", "DeepLinkFeatureUnlockRequirement", "FeatureUnlockDefinition"),
        ("AchievementTaskStageDefinition", "DeepLinkFeatureUnlockRequirement", "FeatureUnlockDefinition"),
        ("DeeplinkDefinition", "RequiredFeatureUnlock", "FeatureUnlockDefinition"),
        ("PortalDefinition", "Stages", "StageDefinition"),
        ("PortalScheduleDefinition", "PortalId", "PortalDefinition"),
        ("CampaignDefinition", "AdventureMapDefinitionId", "AdventureMapDefinition"),
        ("AdventureMapDefinition", "StageIds[*]", "AdventureStageDefinition"),
        ("PowerGatedCampaignDefinition", "CampaignDefinitionId", "CampaignDefinition"),
        ("PowerGatedCampaignDefinition", "StoryMissionRequirement", "StoryMissionDefinition"),
        ("EventCampaignDefinition", "CampaignDefinitionId", "CampaignDefinition"),
        ("EventCampaignDefinition", "TargetCampaignRequirement", "CampaignDefinition"),
        ("CampaignDefinition", "DefaultQuestIds", "AdventureQuestDefinition"),
        ("CampaignDefinition", "HiddenAreaSequenceIds", "AdventureHiddenAreaSequenceDefinition"),
        ("AdventureHiddenAreaSequenceDefinition", "SequenceStarterData", "AdventureQuestDefinition"),
        ("AdventureStageDefinition", "BackgroundTilesetId", "AdventureBackgroundTilesetDefinition"),
        ("AdventureStageDefinition", "Nodes[*].TileId", "AdventureTileAssetDefinition"),
        ("AdventureStageDefinition", StepsOf("StartBattle"), "AdventureMissionDefinition"),
        ("AdventureStageDefinition", StepsOf("ClaimReward"), "AdventureRewardDefinition"),
        ("AdventureStageDefinition", StepsOf("StartQuest"), "AdventureQuestDefinition"),
        ("AdventureStageDefinition", StepsOf("SetStage"), "AdventureStageDefinition"),
        ("AdventureStageDefinition", StepsOf("AreaScheduledUnlock"), "AdventureScheduledUnlockDefinition"),
    ];

    /// <summary>
    /// A path that a record lacks selects nothing, and a null becomes an empty text without ids, so
    /// references may be left out. Each selected value is cast to a string and must therefore be a
    /// single value: a JSON array needs [*] at the end of its path, as StageIds[*] has. Ids are
    /// compared with regard to case.
    /// </summary>
    public IEnumerable<string> FindMistakes(WrittenContent content) =>
        from name in s_names
        let known = FindKnown(content, name.Named)
        from record in content[name.List]
        from value in record.Written.SelectTokens(name.Path)
        from id in SplitIds((string?)value ?? "")
        where !known.Contains(id)
        select record.Mistake($"{name.Path} names \"{id}\", and no {name.Named} is called so", "Write one, or name another");

    /// <summary>
    /// Param1 names a different kind of record for each type of step, so the filter keeps only
    /// steps of the one type. StepsOf("SetStage") thus selects the Param1 of SetStage steps alone,
    /// which must be stages.
    /// </summary>
    static string StepsOf(string type) => $"Nodes[*].NodeStepDefinitions[?(@.NodeStepType == '{type}')].Param1";

    /// <summary>
    /// The name may carry a member after a dot: "GachaPoolDefinition.PoolName" collects PoolName
    /// from the list GachaPoolDefinition, while "EnemyDefinition" collects Id. A record without
    /// that member adds an empty text, which does no harm because SplitIds never yields an empty
    /// id.
    /// </summary>
    static HashSet<string> FindKnown(WrittenContent content, string named)
    {
        var member = named.Split('.') is [_, var other] ? other : "Id";
        return [.. content[named.Split('.')[0]].Select(record => (string?)record.Written[member] ?? "")];
    }

    /// <summary>Lists are written with commas or semicolons; a weight may follow each id.</summary>
    static IEnumerable<string> SplitIds(string text) => Ids().Matches(text).Select(match => match.Groups[1].Value);

    /// <summary>
    /// An id starts only at the beginning or after a comma or semicolon, and ends before a space,
    /// separator or bracket. So "a 10, b (5);c" gives a, b and c, and the weights 10 and 5 are
    /// passed over. A colon does not end an id: "a:5" stays whole and would have to be known as
    /// such.
    /// </summary>
    [GeneratedRegex(@"(?:^|[,;])\s*([^\s,;()]+)")]
    private static partial Regex Ids();
}
