/*
 * Loads each document alone, with the fewest records and fields the tests rely on, and expects it
 * to build. Documents that need content are then loaded again as an empty object, which has to
 * fail. When a new required field or list is added to the content, the matching text here has to
 * grow with it.
 */
namespace Corvel.Model.Tests.Content;

using System.Text;

/// <summary>The least that each document needs to be accepted. What is left out here may be left out by designers.</summary>
public sealed class SmallestDocumentTests
{
    /// <summary>
    /// Kept apart because GameData embeds it as an interpolated constant, where doubled braces mark
    /// the insertion and single ones are plain JSON.
    /// </summary>
    const string Ability = "{'Id': 'Bite', 'Name': 'Bite', 'Level': 1, 'SlotId': 'Basic', 'Effects': {'EffectGroups': [{'TargetSelectorId': 'TargetSelf', "
        + "'TargetCount': 1, 'EffectDefinitions': [{'EffectId': 'Healing', 'Arguments': {'HealingMultiplier': 1}}]}]}}";

    /// <summary>
    /// Records refer to each other by name: the gem owner to the ability Bite, the gacha to the
    /// pool Standard, and the floor to the lab variant Cold. Keep both sides alike when renaming.
    /// Bram and the battle level 'l' have no record here, and the document builds without them.
    /// </summary>
    const string GameData = $$"""
        {'AbilityDefinition': [{{Ability}}],
         'GemAbilityOwnerDefinition': [{'Id': 'Moss', 'Reactive1AbilityName': 'Bite'}],
         'GachaDefinition': [{'Id': 'Fair', 'PoolString': 'Standard 1'}],
         'GachaPoolDefinition': [{'Id': '1', 'PoolName': 'Standard', 'ItemWeightString': 'Bram(1)'}],
         'CyclicTaskDefinition': [{'Id': 'Daily', 'RuleEvent': 'DailyLogin', 'Reward': 'Currency{Coins(1)}', 'RequiredProgress': 1}],
         'EventTaskDefinition': [{'Id': 'Event', 'RuleEvent': 'DailyLogin', 'Reward': 'Currency{Coins(1)}', 'RequiredProgress': 1,
            'TaskType': 'EventTask', 'TaskPoolId': 'P'}],
         'LabVariantDefinition': [{'Id': 'Cold'}],
         'LabFloorDefinition': [{'Id': '1', 'LabVariantId': 'Cold', 'FloorNumber': 1, 'FloorDecorationPrefab': 'f', 'BattleLevelDefinitionId': 'l',
            'BattleBackgroundPrefab': 'b'}]}
        """;

    /// <summary>
    /// The power gate names the campaign Woods from this document and a story mission that belongs
    /// to another one, which is not loaded here. The percentage of 12.5 shows that fractions are
    /// allowed.
    /// </summary>
    const string Adventures = """
        {'CampaignDefinition': [{'Id': 'Woods'}], 'AdventureMapDefinition': [{'Id': 'Map'}], 'AdventureStageDefinition': [{'Id': 'Stage'}],
         'AdventureBackgroundTilesetDefinition': [{'Id': 'Tiles'}], 'AdventureRewardDefinition': [{'Id': 'Chest'}],
         'AdventureHiddenAreaSequenceDefinition': [{'Id': 'Nook'}], 'AdventurePuzzleDefinition': [{'Id': 'Lever'}],
         'AdventureScheduledUnlockDefinition': [{'Id': 'Spring'}], 'AdventureRelicDefinition': [{'Id': 'Bell'}],
         'AdventureConfigDefinition': [{'Id': 'Config', 'PreviousCampaignCompletionPercentageRequirement': 12.5}],
         'PowerGatedCampaignDefinition': [{'Id': 'Gate', 'CampaignDefinitionId': 'Woods', 'StoryMissionRequirement': 'Chapter1Mission1'}]}
        """;

    [Theory]
    [InlineData("JsonGameData", GameData)]
    [InlineData("JsonAdventureData", Adventures)]
    [InlineData("JsonFeatureUnlockData", "{'FeatureUnlockDefinition': [{'Id': 'Lab', 'Feature': 'Lab'}]}")]
    [InlineData("JsonDeeplinkData", "{'DeeplinkDefinition': [{'Id': 'Shop'}]}")]
    [InlineData("JsonStoryData", "{'StoryMissionDefinition': [{'Id': 'Chapter1Mission1'}], 'StoryVideoDefinition': [{'Id': 'Intro'}]}")]
    [InlineData("JsonPortalData", "{'PortalDefinition': [{'Id': 'Cellar'}], 'StageDefinition': [{'Id': 'Stage'}]}")]
    [InlineData("JsonShopData", "{}")]
    [InlineData("JsonEventData", "{}")]
    [InlineData("JsonBrenmoorHeroesData", "{}")]
    [InlineData("JsonEnragedClubBossData", "{}")]
    public void ItIsAcceptedAndNothingLess(string document, string json)
    {
        Assert.NotNull(Load(document, json));
        // Documents whose least form is already the empty object have nothing to take away, so the
        // second half is skipped for them.
        if (json != "{}") Assert.ThrowsAny<Exception>(() => Load(document, "{}"));
    }

    /// <summary>
    /// Builds a fresh manager per call, so the failing load cannot be affected by the one before
    /// it.
    /// </summary>
    static object Load(string document, string json)
    {
        var content = new ContentManager(GameContentDefinitionProvider.ProvideContentDefinitions(new FakeLog()), null);
        // An empty patch document comes first, because the manager refuses other documents until
        // patches have arrived.
        content.ConsumeContent([], "DataPatch[]", "DataPatch");
        // Single quotes keep the constants readable and are swapped for real JSON quotes here, so
        // the texts cannot contain an apostrophe.
        content.ConsumeContent(Encoding.UTF8.GetBytes(json.Replace('\'', '"')), document, document);
        // Reading Value forces the build. Without it a faulty document would go unnoticed, since
        // consuming does not parse.
        return content.GetContent<LazyContentLoader>(document)!.Value;
    }
}
