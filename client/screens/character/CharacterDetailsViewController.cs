namespace Corvel.UI.Character;

/// <summary>Shows one character of a row, and gives it levels.</summary>
public sealed class CharacterDetailsViewController : CorvelViewControllerBase
{
    const string CharacterIdKey = "CharacterId";
    const int DelayBeforeShowAbilityUpdateMs = 100;

    [Inject] InventoryItemCollection _inventory = null!;
    [Inject] ICharacterUpgradeProvider _characterUpgradeProvider = null!;

    /// <summary>What is running that belongs to the character on the screen.</summary>
    readonly HashSet<string> _cycleCharacterBlockers = [];
    Carousel<InventoryItem>? _characterCarousel;
    CharacterDetailsViewModel? _viewModel;
    bool _canStartLevelUp = true;

    public ICharacterItem? SelectedCharacter => _characterCarousel?.Current;

    public override async Task InitializeAsync()
    {
        _characterCarousel = FindCharacters();
        OverrideViewModel(_viewModel = CreateViewModel());
        await base.InitializeAsync();
        _canStartLevelUp = true;
        _cycleCharacterBlockers.Clear();
    }

    // --- What the player asks for ---

    public void OnSelectNextCharacter(SelectNextCharacterClientCommand command) => TryCycleCharacter(1);

    public void OnSelectPreviousCharacter(SelectPreviousCharacterClientCommand command) => TryCycleCharacter(-1);

    public void OnSelectTab(SelectTabClientCommand command)
    {
        _viewModel!.OpenPage = command.Id;
        Bind();
    }

    public void OnPressLevelUpButton(PressLevelUpButtonCommand command) => TryLevelUpAsync(_characterCarousel!.Current).Forget();

    public void PopulateChangeStateCommand(ChangeStateCommand command) => ChangeStateAsync(command).Forget();

    // --- Whom to show ---

    Carousel<InventoryItem> FindCharacters()
    {
        if (StateContext!.Routing?.Parameters?.TryGetValue(CharacterIdKey, out var ids) == true)
            return new(ids.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(FindStrongest).OfType<InventoryItem>());
        return StateContext.Data switch
        {
            Carousel<InventoryItem> characters => characters,
            InventoryItem character => new([character]),
            _ => throw new InvalidOperationException($"Attempted accessing {StateContext.State.Id} without valid character data"),
        };
    }

    ICharacterItem? FindStrongest(string definitionId) => Player.MainInventory.FindCharactersByDefinitionId(definitionId).MaxBy(character => character.Level);

    bool TryCycleCharacter(int offset)
    {
        if (_cycleCharacterBlockers.Count > 0)
        {
            Log.Warn(() => $"Can't cycle characters. Operation was blocked by:\n{string.Join('\n', _cycleCharacterBlockers)}");
            return false;
        }
        _characterCarousel!.Cycle(offset);
        var page = _viewModel!.OpenPage;
        _viewModel = CreateViewModel();
        _viewModel.OpenPage = page;
        InitializeDataContext(_viewModel);
        return true;
    }

    CharacterDetailsViewModel CreateViewModel() =>
        new(new(Player.AbilityDefinitionProvider, Localization), _characterCarousel!.Current, _characterUpgradeProvider, _inventory);

    // --- The next level ---

    async Task TryLevelUpAsync(InventoryItem character)
    {
        if (!_canStartLevelUp) return;
        _canStartLevelUp = false;
        _cycleCharacterBlockers.Add(nameof(TryLevelUpAsync));
        try
        {
            var result = character.CanLevelUp(CommandPipeline.ContentManager!, _inventory, _characterUpgradeProvider);
            if (result == LevelUpValidationResult.Ok) await LevelUpAsync(character);
            else await this.DisplayLevelUpErrorAsync(result, Localization);
        }
        finally
        {
            _cycleCharacterBlockers.Remove(nameof(TryLevelUpAsync));
            _canStartLevelUp = true;
        }
    }

    async Task LevelUpAsync(InventoryItem character)
    {
        CommandPipeline.ExecuteCommand(new LevelUpCharacterCommand(_inventory, Player, character, Player.EventRuleBrokerModel));
        Bind();
        await Loop.Delay(DelayBeforeShowAbilityUpdateMs);
        if (!IsAlive) return;
        _viewModel!.NotifyLevelUp();
        Bind();
    }
}
