/*
 * Pins what each kind of content record holds for a member that its JSON leaves out. A table of
 * record type, member and expected value drives one theory, which reads a record from nothing but
 * an Id and looks at the result by reflection. A second test reads that same table back from the
 * theory's attributes and compares it with the record types found in the content containers, so
 * that a new kind of record fails until it gets a row. The one record that cannot be read from an
 * Id alone is left out there and has its own test.
 */
namespace Corvel.Model.Tests.Content;

using System.Reflection;

/// <summary>
/// To add a kind of record, add a row with one of its members and the value it has when absent. A
/// record that refuses to be read without a further member belongs in a test of its own and in the
/// exception list of the completeness check.
/// </summary>
public sealed class AbsentMemberTests
{
    /// <summary>
    /// The expected value follows from each member, not from its type alone: among strings some are
    /// null when absent and others empty, and AbilityDefinition and CharacterDefinition have a row
    /// for each. Numbers must have the member's exact type, because a boxed 0 does not equal a
    /// boxed 0L. Enums are given by name, and a computed member may give something else than its
    /// type's default, as IsFree does with true. Where the row names Id itself, the expected value
    /// is the "7" that was read.
    /// </summary>
    [Theory]
    [InlineData(typeof(AbilityDefinition), nameof(AbilityDefinition.IconName), "")]
    [InlineData(typeof(AbilityDefinition), nameof(AbilityDefinition.Name), null)]
    [InlineData(typeof(AchievementTaskStageDefinition), nameof(AchievementTaskStageDefinition.TagString), "")]
    [InlineData(typeof(AddressableBundleLoadDefinition), nameof(AddressableBundleLoadDefinition.TagText), null)]
    [InlineData(typeof(AdventureBackgroundTilesetDefinition), nameof(AdventureBackgroundTilesetDefinition.TileAssetKeys), null)]
    [InlineData(typeof(AdventureConfigDefinition), nameof(AdventureConfigDefinition.ClearFogTooltipCloseTime), 0L)]
    [InlineData(typeof(AdventureDynamicDifficultyDefinition), nameof(AdventureDynamicDifficultyDefinition.CharacterLevelBase), 0)]
    [InlineData(typeof(AdventureHiddenAreaSequenceDefinition), nameof(AdventureHiddenAreaSequenceDefinition.AreaId), null)]
    [InlineData(typeof(AdventureMapDefinition), nameof(AdventureMapDefinition.StageIds), null)]
    [InlineData(typeof(AdventureMissionDefinition), nameof(AdventureMissionDefinition.MusicId), "")]
    [InlineData(typeof(AdventurePuzzleDefinition), nameof(AdventurePuzzleDefinition.OwnersToConditions), null)]
    [InlineData(typeof(AdventureQuestDefinition), nameof(AdventureQuestDefinition.RewardString), null)]
    [InlineData(typeof(AdventureRelicDefinition), nameof(AdventureRelicDefinition.AbilityName), "")]
    [InlineData(typeof(AdventureRewardDefinition), nameof(AdventureRewardDefinition.Rewards), null)]
    [InlineData(typeof(AdventureScheduledUnlockDefinition), nameof(AdventureScheduledUnlockDefinition.UnlockDate), 0L)]
    [InlineData(typeof(AdventureStageDefinition), nameof(AdventureStageDefinition.Nodes), null)]
    [InlineData(typeof(AdventureStageEffectsDefinition), nameof(AdventureStageEffectsDefinition.HasLiquidAreas), false)]
    [InlineData(typeof(AdventureTileAssetDefinition), nameof(AdventureTileAssetDefinition.TileAssetKey), null)]
    [InlineData(typeof(BattleLevelDefinition), nameof(BattleLevelDefinition.Rows), 0)]
    [InlineData(typeof(BattleLevelOptionalConfigurations), nameof(BattleLevelOptionalConfigurations.MissionId), "")]
    [InlineData(typeof(BattlepassDefinition), nameof(BattlepassDefinition.CurrencyToFollow), "")]
    [InlineData(typeof(BattlepassMilestoneDefinition), nameof(BattlepassMilestoneDefinition.RequiredCurrencyAmount), 0)]
    [InlineData(typeof(BrenmoorHeroesAdventureDynamicDifficultyDefinition), nameof(BrenmoorHeroesAdventureDynamicDifficultyDefinition.MinLevel), 0)]
    [InlineData(typeof(BrenmoorHeroesCharacterLevelDefinition), nameof(BrenmoorHeroesCharacterLevelDefinition.BaseCost), null)]
    [InlineData(typeof(BrenmoorHeroesPortalDynamicDifficultyDefinition), nameof(BrenmoorHeroesPortalDynamicDifficultyDefinition.BaseReward), null)]
    [InlineData(typeof(BulletinBoardQuestLevelDefinition), nameof(BulletinBoardQuestLevelDefinition.TimeToCompleteMs), 0L)]
    [InlineData(typeof(BulletinBoardRequirementDefinition), nameof(BulletinBoardRequirementDefinition.RarityRequirement), null)]
    [InlineData(typeof(BulletinBoardRewardDefinition), nameof(BulletinBoardRewardDefinition.RewardsRaw), null)]
    [InlineData(typeof(BulletinBoardSlotDefinition), nameof(BulletinBoardSlotDefinition.LevelWeight9), 0)]
    [InlineData(typeof(CampaignDefinition), nameof(CampaignDefinition.CompletionReward), null)]
    [InlineData(typeof(CharacterDefinition), nameof(CharacterDefinition.PortraitName), null)]
    [InlineData(typeof(CharacterDefinition), nameof(CharacterDefinition.Reactive10AbilityName), "")]
    [InlineData(typeof(CharacterLevelDefinition), nameof(CharacterLevelDefinition.IsKeyLevel), false)]
    [InlineData(typeof(CharacterRarityDefinition), nameof(CharacterRarityDefinition.RarityCost), null)]
    [InlineData(typeof(CharacterReleaseDefinition), nameof(CharacterReleaseDefinition.ReleaseDate), 0L)]
    [InlineData(typeof(CharacterTierDefinition), nameof(CharacterTierDefinition.MaxRarity), Rarity.None)]
    [InlineData(typeof(ClubBadgeDefinition), nameof(ClubBadgeDefinition.BadgeName), null)]
    [InlineData(typeof(ClubBossDefinition), nameof(ClubBossDefinition.MusicId), null)]
    [InlineData(typeof(ClubBossProgressionDefinition), nameof(ClubBossProgressionDefinition.ClubBossTier), 0)]
    [InlineData(typeof(ClubBossRewardDefinition), nameof(ClubBossRewardDefinition.RewardTier), 0)]
    [InlineData(typeof(ConfigDefinition), nameof(ConfigDefinition.StringValue), null)]
    [InlineData(typeof(ContextualTutorialRuleDefinition), nameof(ContextualTutorialRuleDefinition.TriggerRequirements), null)]
    [InlineData(typeof(CurrencyDefinition), nameof(CurrencyDefinition.AnimatedCurrencyIconDefinition), null)]
    [InlineData(typeof(CustomGridData), nameof(CustomGridData.BufferValues), null)]
    [InlineData(typeof(CyclicTaskChestRewardDefinition), nameof(CyclicTaskChestRewardDefinition.Rewards), null)]
    [InlineData(typeof(CyclicTaskDefinition), nameof(CyclicTaskDefinition.TaskType), CyclicTaskType.Daily)]
    [InlineData(typeof(DeeplinkDefinition), nameof(DeeplinkDefinition.RequiredFeatureUnlock), "")]
    [InlineData(typeof(DiaryDefinition), nameof(DiaryDefinition.MissionReward), null)]
    [InlineData(typeof(DiarySetDefinition), nameof(DiarySetDefinition.ReleaseDate), 0L)]
    [InlineData(typeof(DiaryVisualizedDifficultyDefinition), nameof(DiaryVisualizedDifficultyDefinition.CharacterPath), null)]
    [InlineData(typeof(EnemyDefinition), nameof(EnemyDefinition.VariantName), null)]
    [InlineData(typeof(EnemyLayoutDefinition), nameof(EnemyLayoutDefinition.Objective), false)]
    [InlineData(typeof(EnemyLevelDefinition), nameof(EnemyLevelDefinition.Id), "7")]
    [InlineData(typeof(EnemyLevelExtensionDefinition), nameof(EnemyLevelExtensionDefinition.MinLevel), 0)]
    [InlineData(typeof(EnemyRarityDefinition), nameof(EnemyRarityDefinition.Rarity), Rarity.None)]
    [InlineData(typeof(EnragedClubBossCycleDefinition), nameof(EnragedClubBossCycleDefinition.StartDate), 0L)]
    [InlineData(typeof(EnragedClubBossDefinition), nameof(EnragedClubBossDefinition.MusicId), null)]
    [InlineData(typeof(EquipmentItemDefinition), nameof(EquipmentItemDefinition.ArtAssetId), null)]
    [InlineData(typeof(EquipmentLevelDefinition), nameof(EquipmentLevelDefinition.RawCost), null)]
    [InlineData(typeof(EventCampaignDefinition), nameof(EventCampaignDefinition.TargetCampaignRequirement), null)]
    [InlineData(typeof(EventHubDefinition), nameof(EventHubDefinition.HasTimedAvailability), false)]
    [InlineData(typeof(EventQuestsDefinition), nameof(EventQuestsDefinition.Rewards), null)]
    [InlineData(typeof(EventTaskDefinition), nameof(EventTaskDefinition.TaskPoolId), null)]
    [InlineData(typeof(ExternalAnalyticsEventDefinition), nameof(ExternalAnalyticsEventDefinition.TagText), "")]
    [InlineData(typeof(FeatureUnlockDefinition), nameof(FeatureUnlockDefinition.HowToUnlock), "")]
    [InlineData(typeof(GachaDefinition), nameof(GachaDefinition.PoolString), null)]
    [InlineData(typeof(GachaPoolDefinition), nameof(GachaPoolDefinition.HasTimedAvailability), false)]
    [InlineData(typeof(GamingTableSlotDefinition), nameof(GamingTableSlotDefinition.UnlockPrice), null)]
    [InlineData(typeof(GemAbilityOwnerDefinition), nameof(GemAbilityOwnerDefinition.IconAsset), null)]
    [InlineData(typeof(GiftDefinition), nameof(GiftDefinition.ClaimableRule), null)]
    [InlineData(typeof(LabFloorDefinition), nameof(LabFloorDefinition.FloorType), LabFloorType.Normal)]
    [InlineData(typeof(LabVariantDefinition), nameof(LabVariantDefinition.Id), "7")]
    [InlineData(typeof(LocalizationItem), nameof(LocalizationItem.Text), "")]
    [InlineData(typeof(LetterDefinition), nameof(LetterDefinition.HasTimedAvailability), false)]
    [InlineData(typeof(LootDropDefinition), nameof(LootDropDefinition.PityId), null)]
    [InlineData(typeof(LootDropPityDefinition), nameof(LootDropPityDefinition.DesiredElement), null)]
    [InlineData(typeof(PlayerAvatarDefinition), nameof(PlayerAvatarDefinition.AvatarName), null)]
    [InlineData(typeof(PopupInformationDefinition), nameof(PopupInformationDefinition.HasAvailabilityRule), false)]
    [InlineData(typeof(PortalDefinition), nameof(PortalDefinition.StageText), null)]
    [InlineData(typeof(PortalDynamicDifficultyDefinition), nameof(PortalDynamicDifficultyDefinition.RewardBase), null)]
    [InlineData(typeof(PortalDynamicRewardDefinition), nameof(PortalDynamicRewardDefinition.NonScalableRewards), "")]
    [InlineData(typeof(PortalScheduleDefinition), nameof(PortalScheduleDefinition.RelicsPoolTags), null)]
    [InlineData(typeof(PowerGatedCampaignDefinition), nameof(PowerGatedCampaignDefinition.CampaignIndex), 0)]
    [InlineData(typeof(RadioOfferDefinition), nameof(RadioOfferDefinition.SecondaryCost), null)]
    [InlineData(typeof(RelicDefinition), nameof(RelicDefinition.Condition), "")]
    [InlineData(typeof(ResourceGeneratorDefinition), nameof(ResourceGeneratorDefinition.GeneratorRewards2), "")]
    [InlineData(typeof(ResourceGeneratorItemDefinition), nameof(ResourceGeneratorItemDefinition.ItemRarity), Rarity.None)]
    [InlineData(typeof(ScrapExchangeDefinition), nameof(ScrapExchangeDefinition.RarityCanBeScrapped), false)]
    [InlineData(typeof(ShardItemDefinition), nameof(ShardItemDefinition.ShardClaimCost), 0L)]
    [InlineData(typeof(ShopProductDefinition), nameof(ShopProductDefinition.IsFree), true)]
    [InlineData(typeof(ShopRotationDefinition), nameof(ShopRotationDefinition.HasTimedAvailability), false)]
    [InlineData(typeof(ShopRuleDefinition), nameof(ShopRuleDefinition.TagText), "")]
    [InlineData(typeof(ShopSectionDefinition), nameof(ShopSectionDefinition.HasAvailabilityRule), false)]
    [InlineData(typeof(StageDefinition), nameof(StageDefinition.Nodes), null)]
    [InlineData(typeof(StoreProductDefinition), nameof(StoreProductDefinition.Id), "7")]
    [InlineData(typeof(StoryChapterDefinition), nameof(StoryChapterDefinition.PrefabName), null)]
    [InlineData(typeof(StoryMissionDefinition), nameof(StoryMissionDefinition.MissionType), "")]
    [InlineData(typeof(StoryVideoDefinition), nameof(StoryVideoDefinition.VideoAddress), null)]
    [InlineData(typeof(TokenEventDefinition), nameof(TokenEventDefinition.BannerImageAddress), null)]
    [InlineData(typeof(TutorialStepData), nameof(TutorialStepData.Param1), "")]
    [InlineData(typeof(VariableProbabilityDefinition), nameof(VariableProbabilityDefinition.TSE), 0)]
    public void ARecordThatOnlyHasAnIdIsRead(Type record, string absentMember, object? expected)
    {
        // The type is known only at run time here, so the overload that takes a Type is used and
        // the result is inspected by reflection. The Id is a string in the JSON and is compared as
        // a string below.
        var read = ContentReader.Read(record, "{'Id': '7'}");

        // Proves that the JSON was really read. Without this check an empty record that ignored
        // its input would pass for most rows, since their expected values are just what an
        // untouched member could hold.
        Assert.Equal("7", record.GetProperty("Id")!.GetValue(read));
        // The lookup finds public properties only. The names in the table come from nameof, so
        // renaming a property without its row stops the build instead of failing here with a null
        // property.
        Assert.Equal(expected, record.GetProperty(absentMember)!.GetValue(read));
    }

    [Fact]
    public void TheTableKnowsEveryKindOfRecord()
    {
        // Reads the rows from the attributes of the theory above, so there is no second list to
        // maintain. Each attribute yields one row, and its first argument is taken as the record
        // type; the type must therefore stay the first parameter of the theory. Rows supplied in
        // another way, for example through MemberData, would not be seen, and an overload of the
        // theory would make the lookup by name ambiguous.
        var known = typeof(AbsentMemberTests).GetMethod(nameof(ARecordThatOnlyHasAnIdIsRead))!
            .GetCustomAttributes<InlineDataAttribute>()
            .Select(row => (Type)row.GetData(null!).Single()[0]);
        // Goes from each container to its tables and from each table to the type of its records.
        // The query is lazy and runs only when the assertion below walks through it. Two tables
        // may share a record type, which does no harm, because Except drops duplicates.
        var records =
            from container in GameContentDefinitionProvider.ContentContainers.Keys
            from table in ContentTables.In(container)
            select ContentTables.RecordsOf(table.PropertyType);

        // The comparison goes one way: a record type without a row fails and is listed in the
        // message, while a row for a type that is in no table passes. The dialog record is excused
        // because reading it from an Id alone throws, as the next test shows.
        Assert.Empty(records.Except(known).Except([typeof(CharacterDialogDefinition)]));
    }

    /// <summary>
    /// This is the counterpart to the exception made above: where other records fill in a value for
    /// what is absent, this one refuses to be created.
    /// </summary>
    [Fact]
    public void ALineOfADialogNeedsAText()
    {
        // Assert.Throws accepts this exact exception type only, so the reader must let the
        // exception through as it is. Wrapped in another exception, for instance one from
        // reflection or from the JSON library, it would fail the test.
        var fault = Assert.Throws<ArgumentNullException>(
            () => ContentReader.Read<CharacterDialogDefinition>("{'Id': 'Intro.1'}"));
        // Makes sure that it is the missing text that was refused and not some other argument. The
        // name is a plain string, so renaming the parameter does not stop the build but fails
        // here.
        Assert.Equal("dialogLocalisationId", fault.ParamName);
    }
}
