namespace Corvel.Model.BrenmoorHero;

using Orlend.Sdk.ModelFramework;

/// <summary>
/// The track on which the whole roster gains levels together. The player enters it once, when the five best heroes have
/// come all the way; whoever joins later stands at the roster's level at once.
/// </summary>
public sealed class BrenmoorHeroModel : Model, IBrenmoorHeroModel, ICharacterLevelUpTrackInitializer
{
    CharacterUpgradeProvider? _upgradeProvider;

    public LevelUpTrack LevelUpTrack { get; set; }

    /// <summary>Unix milliseconds; 0 until the player enters the track.</summary>
    public long FirstEntryTime { get; set; }

    /// <summary>The level of the best hero.</summary>
    public int CurrentRosterLevel { get; set; }

    public int MinLevel { get; set; }

    public int MaxLevel { get; set; }

    public bool IsOnBrenmoorHeroTrack => LevelUpTrack == LevelUpTrack.BrenmoorHero;

    /// <summary>Reads the track's range anew at each start, so that content has the last word.</summary>
    public void InitializeNonSerializedDependencies(
        IConfigProvider configProvider, ICharacterUpgradeProvider characterProvider, IBrenmoorHeroesProvider brenmoorHeroesProvider)
    {
        MinLevel = (int)configProvider.GetConfig<long>(BrenmoorHeroConstants.Config.MinLevelStr);
        MaxLevel = (int)configProvider.GetConfig<long>(BrenmoorHeroConstants.Config.MaxLevelStr);
        if (MaxLevel < MinLevel)
            throw new InvalidOperationException(
                $"Misconfiguration in min and max levels: {BrenmoorHeroConstants.Config.MinLevelStr} > {BrenmoorHeroConstants.Config.MaxLevelStr}");
        _upgradeProvider = new CharacterUpgradeProvider(this, characterProvider, brenmoorHeroesProvider);
    }

    public void InitializeNonSerializedDependencies(ModelCommandContext context) => InitializeNonSerializedDependencies(
        context.GetConfigProvider(), context.ContentManager.GetCharacterUpgradeProvider(), context.ContentManager.GetBrenmoorHeroesProvider());

    public bool CanEnterBrenmoorHeroLevelUpTrack(ICharacterInventory characterInventory) =>
        !IsOnBrenmoorHeroTrack && GetBest(characterInventory).All(IsValidBrenmoorHeroCharacter);

    public bool IsValidBrenmoorHeroCharacter(ICharacterItem character) =>
        character.Rarity >= BrenmoorHeroConstants.MinRarity && character.Level >= MinLevel;

    public void EnterBrenmoorHeroLevelUpTrack(long entryTime)
    {
        if (IsOnBrenmoorHeroTrack)
            throw new InvalidOperationException(
                $"Can't enter {LevelUpTrack.BrenmoorHero}. Level up track already set to {LevelUpTrack}");
        if (FirstEntryTime == 0) FirstEntryTime = entryTime;
        LevelUpTrack = LevelUpTrack.BrenmoorHero;
    }

    public void SetBrenmoorHeroLevel(ICharacterInventory characterInventory)
    {
        var level = InventoryUtilities.GetTopCharacters(1, characterInventory).First().Level;
        CurrentRosterLevel = level >= MinLevel
            ? level
            : throw new InvalidOperationException($"Avg roster level at this point should always be greater or equal to {MinLevel}.");
    }

    public LevelUpValidationResult GetLevelUpValidationResult(InventoryItemCollection inventory, IContentManager contentManager) =>
        InventoryUtilities.GetLevelUpValidationResult(inventory, GetUpgradeProvider(), contentManager);

    public void UpgradeCharacterToBrenmoorHero(ICharacterItem character) => Join(character, MinLevel);

    /// <summary>Lifts whoever joins the roster. Does nothing before the player is on the track.</summary>
    public void AddListenerToInventoryItemAmountChanged(InventoryItemCollection inventory)
    {
        if (!IsOnBrenmoorHeroTrack) return;
        inventory.ItemAmountChanged -= OnCharacterAmountChanged;
        inventory.ItemAmountChanged += OnCharacterAmountChanged;
    }

    /// <summary>Whoever leaves is changed too: an amount of 0 is an amount like others.</summary>
    void OnCharacterAmountChanged(ItemAmountChangedArgs<InventoryItem> args)
    {
        if (IsOnBrenmoorHeroTrack && args.Entry.ItemType == ItemType.Character) Join(args.Entry, CurrentRosterLevel);
    }

    void Join(ICharacterItem character, int level)
    {
        character.SetLevelAndUpdateCharacterNonSerializedFields(level, GetUpgradeProvider());
        character.SetOnBrenmoorHero();
        character.RemoveIsOnGamingTable();
    }

    CharacterUpgradeProvider GetUpgradeProvider() => _upgradeProvider
        ?? throw new InvalidOperationException("The hero track was asked before its start.");

    static IEnumerable<ICharacterItem> GetBest(ICharacterInventory characterInventory) =>
        InventoryUtilities.GetTopCharacters(BrenmoorHeroConstants.TopCharacterCount, characterInventory);
}
