/*
 * Holds the general content tables, which Newtonsoft.Json fills from a document, and hands them
 * out to queries and validation. The labs are derived: they are built from LabVariantDefinitions
 * and LabFloorDefinitions when first asked for and then kept. The document therefore has to be
 * read before anyone touches LabDefinitionProvider or GetDataForValidation. SetCustomGridData may
 * swap the grids at a later time, as the labs are not built from them.
 */
namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>
/// The general definitions of the game: what it consists of besides heroes, enemies, battles and the modes, which have
/// documents of their own.
/// </summary>
[ContentTypeProvider("GameData", "JsonGameData", "JsonGameData", typeof(GameDataContainer), false)]
[ContentTypeContainer("JsonGameData", "Packages", false, "{ContentType}")]
public sealed partial class GameDataContainer :
    IViewModel, IScrapDataProvider, ICurrencyDefinitionProvider, ITaskDefinitionProvider, IClubBadgeDefinitionProvider,
    IRadioOfferDefinitionProvider, IPopupInformationDefinitionProvider, IBulletinBoardDefinitionProvider,
    IGamingTableDefinitionProvider, IGemAbilityOwnerProvider, IGachaDefinitionProvider, IVariableProbabilityProvider,
    IContentProvider
{
    /// <summary>
    /// Lazy runs its factory once, even when several threads ask, and keeps a failure too: if the
    /// labs can't be built, later accesses throw the same exception again.
    /// </summary>
    readonly Lazy<ILabDefinitionProvider> _labDefinitionProvider;

    /// <summary>
    /// The lambda reads the two tables when the labs are first asked for; reading them right here
    /// would catch the empty tables that stand before the document is read. A field initializer
    /// could not do this, as it can't refer to instance members.
    /// </summary>
    public GameDataContainer() =>
        _labDefinitionProvider = new(() => new LabDefinitionProvider(LabVariantDefinitions, LabFloorDefinitions));

    /// <summary>
    /// JsonProperty lets the serializer use the private setter and names the member after the
    /// record type, here CurrencyDefinition. As the name comes from nameof, renaming the record
    /// type changes what is looked for in the document. The empty starting table keeps queries
    /// working when the member is absent.
    /// </summary>
    [JsonProperty(nameof(CurrencyDefinition)), RequiredRecords("_currencyDefinitions")]
    public ContentTable<CurrencyDefinition> CurrencyDefinitions { get; private set; } = new();

    [JsonProperty(nameof(GachaDefinition)), RequiredRecords("_gachaDefinitions")]
    public ContentTable<GachaDefinition> GachaDefinitions { get; private set; } = new();

    [JsonProperty(nameof(GachaPoolDefinition)), RequiredRecords("_gachaPoolDefinitions")]
    public ContentTable<GachaPoolDefinition> GachaPoolDefinitions { get; private set; } = new();

    /// <summary>
    /// The document lists this as VariableProbabilityDefinition, after the record type and not
    /// after the property.
    /// </summary>
    [JsonProperty(nameof(VariableProbabilityDefinition)), RequiredRecords("_variableProbabilities")]
    public ContentTable<VariableProbabilityDefinition> VariableProbabilities { get; private set; } = new();

    [JsonProperty(nameof(AbilityDefinition)), RequiredRecords("_abilityDefinitions")]
    public ContentTable<AbilityDefinition> AbilityDefinitions { get; private set; } = new();

    [JsonProperty(nameof(GemAbilityOwnerDefinition)), RequiredRecords("_gemAbilityOwnerDefinitions")]
    public ContentTable<GemAbilityOwnerDefinition> GemAbilityOwnerDefinitions { get; private set; } = new();

    [JsonProperty(nameof(CyclicTaskDefinition)), RequiredRecords("_cyclicTaskDefinitions")]
    public ContentTable<CyclicTaskDefinition> CyclicTaskDefinitions { get; private set; } = new();

    /// <summary>
    /// Has no starting table, so it stays null when the document doesn't list it, and
    /// GetAllCyclicTaskChestRewardDefinitions passes that null on.
    /// </summary>
    [JsonProperty(nameof(CyclicTaskChestRewardDefinition)), RequiredRecords("_cyclicTaskChestRewardDefinitions")]
    public ContentTable<CyclicTaskChestRewardDefinition>? CyclicTaskChestRewardDefinitions { get; private set; }

    /// <summary>
    /// SetCustomGridData replaces the whole table, so a reference taken before that goes on showing
    /// the former grids.
    /// </summary>
    [JsonProperty(nameof(CustomGridData)), RequiredRecords("_customGridData")]
    public ContentTable<CustomGridData> CustomGrids { get; private set; } = new();

    [JsonProperty(nameof(ResourceGeneratorDefinition)), RequiredRecords("_resourceGeneratorDefinitions")]
    public ContentTable<ResourceGeneratorDefinition> ResourceGeneratorDefinitions { get; private set; } = new();

    /// <summary>
    /// Each record is a single stage. GetAllAchievementTaskDefinitions groups them by
    /// AchievementCategory and sorts by AchievementStageIndex, so the stages of a category may
    /// stand in any order here.
    /// </summary>
    [JsonProperty(nameof(AchievementTaskStageDefinition)), RequiredRecords("_achievementTaskStageDefinitions")]
    public ContentTable<AchievementTaskStageDefinition> AchievementTaskStageDefinitions { get; private set; } = new();

    [JsonProperty(nameof(AddressableBundleLoadDefinition)), RequiredRecords("_addressableBundleLoadDefinition")]
    public ContentTable<AddressableBundleLoadDefinition> AddressableBundleLoadDefinitions { get; private set; } = new();

    [JsonProperty(nameof(ClubBossProgressionDefinition)), RequiredRecords("_clubBossProgressionDefinitions")]
    public ContentTable<ClubBossProgressionDefinition> ClubBossProgressionDefinitions { get; private set; } = new();

    [JsonProperty(nameof(ClubBossRewardDefinition)), RequiredRecords("_clubBossRewardDefinitions")]
    public ContentTable<ClubBossRewardDefinition> ClubBossRewardDefinitions { get; private set; } = new();

    [JsonProperty(nameof(ClubBadgeDefinition)), RequiredRecords("_clubBadgeDefinitions")]
    public ContentTable<ClubBadgeDefinition> BadgeDefinitions { get; private set; } = new();

    /// <summary>
    /// Without RequiredRecords, this table is not among those a document has to fill.
    /// </summary>
    [JsonProperty(nameof(ClubBossDefinition))]
    public ContentTable<ClubBossDefinition> ClubBossDefinitions { get; private set; } = new();

    [JsonProperty(nameof(PlayerAvatarDefinition)), RequiredRecords("_playerAvatarDefinitions")]
    public ContentTable<PlayerAvatarDefinition> PlayerAvatarDefinitions { get; private set; } = new();

    [JsonProperty(nameof(ResourceGeneratorItemDefinition)), RequiredRecords("_resourceGeneratorItemDefinitions")]
    public ContentTable<ResourceGeneratorItemDefinition> ResourceGeneratorItemDefinitions { get; private set; } = new();

    [JsonProperty(nameof(ShardItemDefinition)), RequiredRecords("_shardItemDefinitions")]
    public ContentTable<ShardItemDefinition> ShardItemDefinitions { get; private set; } = new();

    [JsonProperty(nameof(ScrapExchangeDefinition)), RequiredRecords("_scrapExchangeDefinitions")]
    public ContentTable<ScrapExchangeDefinition> ScrapExchangeDefinitions { get; private set; } = new();

    [JsonProperty(nameof(EquipmentItemDefinition)), RequiredRecords("_equipmentItemDefinitions")]
    public ContentTable<EquipmentItemDefinition> EquipmentItemDefinitions { get; private set; } = new();

    /// <summary>
    /// Handed to the labs together with LabFloorDefinitions when they are first built; a table put
    /// here after that would not reach them.
    /// </summary>
    [JsonProperty(nameof(LabVariantDefinition)), RequiredRecords("_labVariantDefinitions")]
    public ContentTable<LabVariantDefinition> LabVariantDefinitions { get; private set; } = new();

    [JsonProperty(nameof(LabFloorDefinition)), RequiredRecords("_labFloorDefinitions")]
    public ContentTable<LabFloorDefinition> LabFloorDefinitions { get; private set; } = new();

    [JsonProperty(nameof(LootDropDefinition)), RequiredRecords("_lootDropDefinitions")]
    public ContentTable<LootDropDefinition> LootDropDefinitions { get; private set; } = new();

    [JsonProperty(nameof(LootDropPityDefinition)), RequiredRecords("_lootDropPityDefinitions")]
    public ContentTable<LootDropPityDefinition> LootDropPityDefinitions { get; private set; } = new();

    [JsonProperty(nameof(EquipmentLevelDefinition)), RequiredRecords("_equipmentLevelDefinitions")]
    public ContentTable<EquipmentLevelDefinition> EquipmentLevelDefinitions { get; private set; } = new();

    [JsonProperty(nameof(RadioOfferDefinition)), RequiredRecords("_radioOfferDefinitions")]
    public ContentTable<RadioOfferDefinition> RadioOfferDefinitions { get; private set; } = new();

    [JsonProperty(nameof(PopupInformationDefinition)), RequiredRecords("_popupInformationDefinitions")]
    public ContentTable<PopupInformationDefinition> PopupInformationDefinitions { get; private set; } = new();

    [JsonProperty(nameof(LetterDefinition))]
    public ContentTable<LetterDefinition> LetterDefinitions { get; private set; } = new();

    [JsonProperty(nameof(BulletinBoardRequirementDefinition)), RequiredRecords("_bulletinBoardRequirementDefinition")]
    public ContentTable<BulletinBoardRequirementDefinition> BulletinBoardRequirementDefinitions { get; private set; } = new();

    /// <summary>
    /// GetRewardsOf falls back on the nearest QuestLevel when an id is gone, so at least one record
    /// has to remain.
    /// </summary>
    [JsonProperty(nameof(BulletinBoardRewardDefinition)), RequiredRecords("_bulletinBoardRewardDefinition")]
    public ContentTable<BulletinBoardRewardDefinition> BulletinBoardRewardDefinitions { get; private set; } = new();

    /// <summary>
    /// BoardLevel ties a slot to its board. The highest-numbered weight above zero sets the top
    /// quest level of the slot: with only LevelWeight2 and LevelWeight5 above zero it is 5, however
    /// large either weight is.
    /// </summary>
    [JsonProperty(nameof(BulletinBoardSlotDefinition)), RequiredRecords("_bulletinBoardSlotDefinition")]
    public ContentTable<BulletinBoardSlotDefinition> BulletinBoardSlotDefinitions { get; private set; } = new();

    /// <summary>
    /// GetBulletinBoardQuestLevelDefinition takes the first record with the level asked for, so a
    /// second one with the same QuestLevel would not be found by it.
    /// </summary>
    [JsonProperty(nameof(BulletinBoardQuestLevelDefinition)), RequiredRecords("_bulletinBoardQuestLevelDefinition")]
    public ContentTable<BulletinBoardQuestLevelDefinition> BulletinBoardQuestLevelDefinitions { get; private set; } = new();

    [JsonProperty(nameof(GamingTableSlotDefinition)), RequiredRecords("_gamingTableSlotDefinition")]
    public ContentTable<GamingTableSlotDefinition> GamingTableSlotDefinitions { get; private set; } = new();

    [JsonProperty(nameof(ExternalAnalyticsEventDefinition)), RequiredRecords("_externalAnalyticsEventDefinitions")]
    public ContentTable<ExternalAnalyticsEventDefinition> ExternalAnalyticsEventDefinitions { get; private set; } = new();

    /// <summary>
    /// Queries reach a task by its own id or, for whole groups, by its TaskPoolId.
    /// </summary>
    [JsonProperty(nameof(EventTaskDefinition)), RequiredRecords("_eventTaskDefinitions")]
    public ContentTable<EventTaskDefinition> EventTaskDefinitions { get; private set; } = new();

    /// <summary>The labs, put together from their floors on first use.</summary>
    [JsonIgnore]
    public ILabDefinitionProvider LabDefinitionProvider => _labDefinitionProvider.Value;

    /// <summary>
    /// This is no iterator: the labs are built during the call itself and not when the result is
    /// walked, so a failure in them shows at validation instead of at their first use. Call it
    /// after the document is read, because it settles the labs for good.
    /// </summary>
    public IEnumerable<IValidData> GetDataForValidation()
    {
        _ = LabDefinitionProvider; // Whoever puts the labs together refuses floors that do not fit.
        return ContentTables.SelfChecking(this);
    }

    public IReadOnlyDictionary<string, object?> GetDataEntryCollections() => ContentTables.Required(this);

    /// <summary>Puts designed boards in place of those of the document.</summary>
    public void SetCustomGridData(CustomGridDataContainer container) => CustomGrids = new([.. container.CustomGridData]);

    /// <summary>Whether stats can grow by this factor without running away.</summary>
    public static bool ValidMultiplier(FixedPoint multiplier) => multiplier >= 1 && multiplier < 3;

    /// <summary>
    /// Rounding comes before the cast, so no fraction is left for the cast to decide: 2.7 becomes 3
    /// and then an int.
    /// </summary>
    public static int RoundValue(FixedPoint value) => (int)FixedPoint.Round(value);
}
