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
    [JsonProperty(nameof(CurrencyDefinition))]
    [GameDataEntryCollection(typeof(CurrencyDefinition))]
    List<CurrencyDefinition> _currencyDefinitions = [];

    [JsonProperty(nameof(GachaDefinition))]
    [GameDataEntryCollection(typeof(GachaDefinition))]
    List<GachaDefinition> _gachaDefinitions = [];

    [JsonProperty(nameof(GachaPoolDefinition))]
    [GameDataEntryCollection(typeof(GachaPoolDefinition))]
    List<GachaPoolDefinition> _gachaPoolDefinitions = [];

    [JsonProperty(nameof(AbilityDefinition))]
    [GameDataEntryCollection(typeof(AbilityDefinition))]
    List<AbilityDefinition> _abilityDefinitions = [];

    [JsonProperty(nameof(GemAbilityOwnerDefinition))]
    [GameDataEntryCollection(typeof(GemAbilityOwnerDefinition))]
    List<GemAbilityOwnerDefinition> _gemAbilityOwnerDefinitions = [];

    [JsonProperty(nameof(CyclicTaskDefinition))]
    [GameDataEntryCollection(typeof(CyclicTaskDefinition))]
    List<CyclicTaskDefinition> _cyclicTaskDefinitions = [];

    [JsonProperty(nameof(CyclicTaskChestRewardDefinition))]
    [GameDataEntryCollection(typeof(CyclicTaskChestRewardDefinition))]
    List<CyclicTaskChestRewardDefinition>? _cyclicTaskChestRewardDefinitions = null;

    [JsonProperty(nameof(CustomGridData))]
    [GameDataEntryCollection(typeof(CustomGridData))]
    List<CustomGridData> _customGridData = [];

    [JsonProperty(nameof(ResourceGeneratorDefinition))]
    [GameDataEntryCollection(typeof(ResourceGeneratorDefinition))]
    List<ResourceGeneratorDefinition> _resourceGeneratorDefinitions = [];

    [JsonProperty(nameof(AchievementTaskStageDefinition))]
    [GameDataEntryCollection(typeof(AchievementTaskStageDefinition))]
    List<AchievementTaskStageDefinition> _achievementTaskStageDefinitions = [];

    [JsonProperty(nameof(AddressableBundleLoadDefinition))]
    [GameDataEntryCollection(typeof(AddressableBundleLoadDefinition))]
    List<AddressableBundleLoadDefinition> _addressableBundleLoadDefinition = [];

    [JsonProperty(nameof(ClubBossProgressionDefinition))]
    [GameDataEntryCollection(typeof(ClubBossProgressionDefinition))]
    List<ClubBossProgressionDefinition> _clubBossProgressionDefinitions = [];

    [JsonProperty(nameof(ClubBossRewardDefinition))]
    [GameDataEntryCollection(typeof(ClubBossRewardDefinition))]
    List<ClubBossRewardDefinition> _clubBossRewardDefinitions = [];

    [JsonProperty(nameof(ClubBadgeDefinition))]
    [GameDataEntryCollection(typeof(ClubBadgeDefinition))]
    List<ClubBadgeDefinition> _clubBadgeDefinitions = [];

    [JsonProperty(nameof(ClubBossDefinition))]
    [GameDataEntryCollection(typeof(ClubBossDefinition))]
    List<ClubBossDefinition> _clubBossDefinitions = [];

    [JsonProperty(nameof(PlayerAvatarDefinition))]
    [GameDataEntryCollection(typeof(PlayerAvatarDefinition))]
    List<PlayerAvatarDefinition> _playerAvatarDefinitions = [];

    [JsonProperty(nameof(ResourceGeneratorItemDefinition))]
    [GameDataEntryCollection(typeof(ResourceGeneratorItemDefinition))]
    List<ResourceGeneratorItemDefinition> _resourceGeneratorItemDefinitions = [];

    [JsonProperty(nameof(ShardItemDefinition))]
    [GameDataEntryCollection(typeof(ShardItemDefinition))]
    List<ShardItemDefinition> _shardItemDefinitions = [];

    [JsonProperty(nameof(ScrapExchangeDefinition))]
    [GameDataEntryCollection(typeof(ScrapExchangeDefinition))]
    List<ScrapExchangeDefinition> _scrapExchangeDefinitions = [];

    [JsonProperty(nameof(EquipmentItemDefinition))]
    [GameDataEntryCollection(typeof(EquipmentItemDefinition))]
    List<EquipmentItemDefinition> _equipmentItemDefinitions = [];

    [JsonProperty(nameof(LabVariantDefinition))]
    [GameDataEntryCollection(typeof(LabVariantDefinition))]
    List<LabVariantDefinition> _labVariantDefinitions = [];

    [JsonProperty(nameof(LabFloorDefinition))]
    [GameDataEntryCollection(typeof(LabFloorDefinition))]
    List<LabFloorDefinition> _labFloorDefinitions = [];

    [JsonProperty(nameof(LootDropDefinition))]
    [GameDataEntryCollection(typeof(LootDropDefinition))]
    List<LootDropDefinition> _lootDropDefinitions = [];

    [JsonProperty(nameof(LootDropPityDefinition))]
    [GameDataEntryCollection(typeof(LootDropPityDefinition))]
    List<LootDropPityDefinition> _lootDropPityDefinitions = [];

    [JsonProperty(nameof(EquipmentLevelDefinition))]
    [GameDataEntryCollection(typeof(EquipmentLevelDefinition))]
    List<EquipmentLevelDefinition> _equipmentLevelDefinitions = [];

    [JsonProperty(nameof(RadioOfferDefinition))]
    [GameDataEntryCollection(typeof(RadioOfferDefinition))]
    List<RadioOfferDefinition> _radioOfferDefinitions = [];

    [JsonProperty(nameof(PopupInformationDefinition))]
    [GameDataEntryCollection(typeof(PopupInformationDefinition))]
    List<PopupInformationDefinition> _popupInformationDefinitions = [];

    [JsonProperty(nameof(LetterDefinition))]
    [GameDataEntryCollection(typeof(LetterDefinition))]
    List<LetterDefinition> _letterDefinitions = [];

    [JsonProperty(nameof(BulletinBoardRequirementDefinition))]
    [GameDataEntryCollection(typeof(BulletinBoardRequirementDefinition))]
    List<BulletinBoardRequirementDefinition> _bulletinBoardRequirementDefinition = [];

    [JsonProperty(nameof(BulletinBoardRewardDefinition))]
    [GameDataEntryCollection(typeof(BulletinBoardRewardDefinition))]
    List<BulletinBoardRewardDefinition> _bulletinBoardRewardDefinition = [];

    [JsonProperty(nameof(BulletinBoardSlotDefinition))]
    [GameDataEntryCollection(typeof(BulletinBoardSlotDefinition))]
    List<BulletinBoardSlotDefinition> _bulletinBoardSlotDefinition = [];

    [JsonProperty(nameof(BulletinBoardQuestLevelDefinition))]
    [GameDataEntryCollection(typeof(BulletinBoardQuestLevelDefinition))]
    List<BulletinBoardQuestLevelDefinition> _bulletinBoardQuestLevelDefinition = [];

    [JsonProperty(nameof(GamingTableSlotDefinition))]
    [GameDataEntryCollection(typeof(GamingTableSlotDefinition))]
    List<GamingTableSlotDefinition> _gamingTableSlotDefinition = [];

    [JsonProperty(nameof(ExternalAnalyticsEventDefinition))]
    [GameDataEntryCollection(typeof(ExternalAnalyticsEventDefinition))]
    List<ExternalAnalyticsEventDefinition> _externalAnalyticsEventDefinitions = [];

    [JsonProperty(nameof(EventTaskDefinition))]
    [GameDataEntryCollection(typeof(EventTaskDefinition))]
    List<EventTaskDefinition> _eventTaskDefinitions = [];

    [JsonProperty(nameof(VariableProbabilityDefinition))]
    [GameDataEntryCollection(typeof(VariableProbabilityDefinition))]
    List<VariableProbabilityDefinition> _variableProbabilities = [];

    readonly Lazy<ILabDefinitionProvider> _labDefinitionProvider;

    public GameDataContainer() =>
        _labDefinitionProvider = new(() => new LabDefinitionProvider(_labVariantDefinitions, _labFloorDefinitions));

    [JsonIgnore]
    public IReadOnlyList<CurrencyDefinition> CurrencyDefinitions => _currencyDefinitions;

    [JsonIgnore]
    public IReadOnlyList<GachaDefinition> GachaDefinitions => _gachaDefinitions;

    [JsonIgnore]
    public IReadOnlyList<AbilityDefinition> AbilityDefinitions => _abilityDefinitions;

    [JsonIgnore]
    public IReadOnlyList<GemAbilityOwnerDefinition> GemAbilityOwnerDefinitions => _gemAbilityOwnerDefinitions;

    [JsonIgnore]
    public IReadOnlyList<CustomGridData> CustomGrids => _customGridData;

    [JsonIgnore]
    public IReadOnlyList<ResourceGeneratorDefinition> ResourceGeneratorDefinitions => _resourceGeneratorDefinitions;

    [JsonIgnore]
    public IReadOnlyList<AddressableBundleLoadDefinition> AddressableBundleLoadDefinitions => _addressableBundleLoadDefinition;

    [JsonIgnore]
    public IReadOnlyList<ClubBossProgressionDefinition> ClubBossProgressionDefinitions => _clubBossProgressionDefinitions;

    [JsonIgnore]
    public IReadOnlyList<ClubBossRewardDefinition> ClubBossRewardDefinitions => _clubBossRewardDefinitions;

    [JsonIgnore]
    public IReadOnlyList<ClubBadgeDefinition> BadgeDefinitions => _clubBadgeDefinitions;

    [JsonIgnore]
    public IReadOnlyList<ClubBossDefinition> ClubBossDefinitions => _clubBossDefinitions;

    [JsonIgnore]
    public IReadOnlyList<LetterDefinition> LetterDefinitions => _letterDefinitions;

    [JsonIgnore]
    public IReadOnlyList<PlayerAvatarDefinition> PlayerAvatarDefinitions => _playerAvatarDefinitions;

    [JsonIgnore]
    public IReadOnlyList<ResourceGeneratorItemDefinition> ResourceGeneratorItemDefinitions => _resourceGeneratorItemDefinitions;

    [JsonIgnore]
    public IReadOnlyList<ShardItemDefinition> ShardItemDefinitions => _shardItemDefinitions;

    [JsonIgnore]
    public IReadOnlyList<ScrapExchangeDefinition> ScrapExchangeDefinitions => _scrapExchangeDefinitions;

    [JsonIgnore]
    public IReadOnlyList<EquipmentItemDefinition> EquipmentItemDefinitions => _equipmentItemDefinitions;

    [JsonIgnore]
    public IReadOnlyList<LootDropDefinition> LootDropDefinitions => _lootDropDefinitions;

    [JsonIgnore]
    public IReadOnlyList<LootDropPityDefinition> LootDropPityDefinitions => _lootDropPityDefinitions;

    [JsonIgnore]
    public IReadOnlyList<EquipmentLevelDefinition> EquipmentLevelDefinitions => _equipmentLevelDefinitions;

    [JsonIgnore]
    public IReadOnlyList<RadioOfferDefinition> RadioOfferDefinitions => _radioOfferDefinitions;

    [JsonIgnore]
    public IReadOnlyList<BulletinBoardRequirementDefinition> BulletinBoardRequirementDefinitions => _bulletinBoardRequirementDefinition;

    [JsonIgnore]
    public IReadOnlyList<BulletinBoardRewardDefinition> BulletinBoardRewardDefinitions => _bulletinBoardRewardDefinition;

    [JsonIgnore]
    public IReadOnlyList<BulletinBoardSlotDefinition> BulletinBoardSlotDefinitions => _bulletinBoardSlotDefinition;

    [JsonIgnore]
    public IReadOnlyList<BulletinBoardQuestLevelDefinition> BulletinBoardQuestLevelDefinitions => _bulletinBoardQuestLevelDefinition;

    [JsonIgnore]
    public IReadOnlyList<GamingTableSlotDefinition> GamingTableSlotDefinitions => _gamingTableSlotDefinition;

    [JsonIgnore]
    public IReadOnlyList<ExternalAnalyticsEventDefinition> ExternalAnalyticsEventDefinitions => _externalAnalyticsEventDefinitions;

    [JsonIgnore]
    public IReadOnlyList<EventTaskDefinition> EventTaskDefinitions => _eventTaskDefinitions;

    /// <summary>The labs, put together from their floors on first use.</summary>
    [JsonIgnore]
    public ILabDefinitionProvider LabDefinitionProvider => _labDefinitionProvider.Value;

    public IEnumerable<IValidData> GetDataForValidation()
    {
        IEnumerable<IValidData> labFloors = LabDefinitionProvider.Definitions.SelectMany(lab => lab.FloorsForValidation);
        return AbilityDefinitions
            .Concat(labFloors)
            .Concat(LabDefinitionProvider.AllVariants)
            .Concat(_cyclicTaskDefinitions)
            .Concat(_eventTaskDefinitions)
            .Concat(_gemAbilityOwnerDefinitions)
            .Concat(_gachaDefinitions)
            .Concat(_gachaPoolDefinitions);
    }

    public IReadOnlyDictionary<string, object?> GetDataEntryCollections() => new OrderedDictionary<string, object?>
    {
        [nameof(_currencyDefinitions)] = _currencyDefinitions,
        [nameof(_gachaDefinitions)] = _gachaDefinitions,
        [nameof(_gachaPoolDefinitions)] = _gachaPoolDefinitions,
        [nameof(_variableProbabilities)] = _variableProbabilities,
        [nameof(_abilityDefinitions)] = _abilityDefinitions,
        [nameof(_gemAbilityOwnerDefinitions)] = _gemAbilityOwnerDefinitions,
        [nameof(_cyclicTaskDefinitions)] = _cyclicTaskDefinitions,
        [nameof(_cyclicTaskChestRewardDefinitions)] = _cyclicTaskChestRewardDefinitions,
        [nameof(_customGridData)] = _customGridData,
        [nameof(_resourceGeneratorDefinitions)] = _resourceGeneratorDefinitions,
        [nameof(_achievementTaskStageDefinitions)] = _achievementTaskStageDefinitions,
        [nameof(_addressableBundleLoadDefinition)] = _addressableBundleLoadDefinition,
        [nameof(_clubBossProgressionDefinitions)] = _clubBossProgressionDefinitions,
        [nameof(_clubBossRewardDefinitions)] = _clubBossRewardDefinitions,
        [nameof(_clubBadgeDefinitions)] = _clubBadgeDefinitions,
        [nameof(_playerAvatarDefinitions)] = _playerAvatarDefinitions,
        [nameof(_resourceGeneratorItemDefinitions)] = _resourceGeneratorItemDefinitions,
        [nameof(_shardItemDefinitions)] = _shardItemDefinitions,
        [nameof(_scrapExchangeDefinitions)] = _scrapExchangeDefinitions,
        [nameof(_equipmentItemDefinitions)] = _equipmentItemDefinitions,
        [nameof(_labVariantDefinitions)] = _labVariantDefinitions,
        [nameof(_labFloorDefinitions)] = _labFloorDefinitions,
        [nameof(_lootDropDefinitions)] = _lootDropDefinitions,
        [nameof(_lootDropPityDefinitions)] = _lootDropPityDefinitions,
        [nameof(_equipmentLevelDefinitions)] = _equipmentLevelDefinitions,
        [nameof(_radioOfferDefinitions)] = _radioOfferDefinitions,
        [nameof(_popupInformationDefinitions)] = _popupInformationDefinitions,
        [nameof(_bulletinBoardRequirementDefinition)] = _bulletinBoardRequirementDefinition,
        [nameof(_bulletinBoardRewardDefinition)] = _bulletinBoardRewardDefinition,
        [nameof(_bulletinBoardSlotDefinition)] = _bulletinBoardSlotDefinition,
        [nameof(_bulletinBoardQuestLevelDefinition)] = _bulletinBoardQuestLevelDefinition,
        [nameof(_gamingTableSlotDefinition)] = _gamingTableSlotDefinition,
        [nameof(_externalAnalyticsEventDefinitions)] = _externalAnalyticsEventDefinitions,
        [nameof(_eventTaskDefinitions)] = _eventTaskDefinitions,
    };

    /// <summary>Puts designed boards in place of those of the document.</summary>
    public void SetCustomGridData(CustomGridDataContainer container) => _customGridData = [.. container.CustomGridData];

    /// <summary>Whether stats can grow by this factor without running away.</summary>
    public static bool ValidMultiplier(FixedPoint multiplier) => multiplier >= 1 && multiplier < 3;

    public static int RoundValue(FixedPoint value) => (int)FixedPoint.Round(value);

    static T Find<T>(List<T> definitions, string id, string failure) where T : class, IGameDataEntry =>
        definitions.Find(definition => definition.Id == id) ?? throw new InvalidOperationException(failure);
}
