namespace Corvel.UI.Character;

/// <summary>Shows one character of a row, gives it levels, and dresses it.</summary>
public sealed partial class CharacterDetailsViewController : CorvelViewControllerBase
{
    const string CharacterIdKey = "CharacterId";
    const int DelayBeforeShowAbilityUpdateMs = 100;

    [Inject] InventoryItemCollection _inventory = null!;
    [Inject] ICharacterUpgradeProvider _characterUpgradeProvider = null!;
    [Inject] IBrenmoorHeroManager _brenmoorHeroManager = null!;
    [Inject] CommonBindingFunctions _functions = null!;

    [Setting] LevelUpLight _levelUpLight = null!;

    /// <summary>The character, alive.</summary>
    [Setting] UIProjector _uiProjector = null!;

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

    /// <summary>Whoever is shown may have made room for others meanwhile.</summary>
    public override void ResumeState()
    {
        if (IsStillHere(_characterCarousel!.Current)) base.ResumeState();
        else LeaveAsync().Forget();
    }

    // --- What the player asks for ---

    public void OnSelectNextCharacter(SelectNextCharacterClientCommand command) => TryCycleCharacter(1);

    public void OnSelectPreviousCharacter(SelectPreviousCharacterClientCommand command) => TryCycleCharacter(-1);

    public void OnSelectTab(SelectTabClientCommand command)
    {
        _viewModel!.OpenPage = command.Id;
        Bind();
    }

    public Task OnPressLevelUpButton(PressLevelUpButtonCommand command) => TryLevelUpAsync(_characterCarousel!.Current);

    public Task OnResetCharacter(ResetCharacterClientCommand command) => TryResetCharacterAsync(_characterCarousel!.Current);

    public async Task OnPromote(OpenPromotionClientCommand command)
    {
        if (!Player.IsFeatureUnlocked(FeatureUnlock.CharacterPromotion)) ShowFeatureUnlockDescription(new(nameof(FeatureUnlock.CharacterPromotion)));
        else if (!_viewModel!.CanRise) Tell("CharacterPromotion.MakeRoom.Nobody");
        else await ChangeStateAsync(new("CharacterPromotionState", CommandStateChangeType.Enter, data: _characterCarousel!.Current));
    }

    public void OnOpenAbilityDescription(OpenAbilityDescriptionCommand command) =>
        OpenPopup("AbilityDescriptionCharacterView", new AbilityPopupViewModel([command.Ability!]));

    public Task PopulateChangeStateCommand(ChangeStateCommand command) => ChangeStateAsync(command);

    // --- Whom to show ---

    Carousel<InventoryItem> FindCharacters()
    {
        if (StateContext!.Routing?.Parameters?.TryGetValue(CharacterIdKey, out var ids) == true)
        {
            var owned = ids.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(FindStrongest).OfType<InventoryItem>().ToList();
            if (owned.Count > 0) return new(owned);
            RefuseLinkAsync().Forget();
            return new(Player.MainInventory.SortedCharacters.Cast<InventoryItem>());
        }
        return StateContext.Data switch
        {
            Carousel<InventoryItem> characters => characters,
            InventoryItem character => new([character]),
            _ => throw new InvalidOperationException($"Attempted accessing {StateContext.State.Id} without valid character data"),
        };
    }

    ICharacterItem? FindStrongest(string definitionId) => Player.MainInventory.FindCharactersByDefinitionId(definitionId).MaxBy(character => character.Level);

    bool IsStillHere(InventoryItem character) => _inventory.GetItemAmount(character) > 0;

    /// <summary>While the page goes, nothing can be asked of it: it shows somebody who is not here.</summary>
    async Task LeaveAsync()
    {
        _canStartLevelUp = false;
        _cycleCharacterBlockers.Add(nameof(LeaveAsync));
        while (StateMachine.ChangingState) await Loop.NextFrame();
        // What the page itself asks for counts only once all of it is there, and it is still coming.
        if (StateMachine.GetCurrentState() == StateContext!.State) await StateMachine.ExitAsync();
    }

    bool TryCycleCharacter(int offset)
    {
        if (_cycleCharacterBlockers.Count > 0)
        {
            Log.Warn(() => $"Can't cycle characters. Operation was blocked by:\n{string.Join('\n', _cycleCharacterBlockers)}");
            return false;
        }
        // Somebody of the row may have left since it was made.
        do _characterCarousel!.Cycle(offset);
        while (!IsStillHere(_characterCarousel.Current));
        _levelUpLight.PutOut();
        var page = _viewModel!.OpenPage;
        _viewModel = CreateViewModel();
        _viewModel.OpenPage = page;
        InitializeDataContext(_viewModel);
        return true;
    }

    CharacterDetailsViewModel CreateViewModel() =>
        new(new(Player.AbilityDefinitionProvider, Localization), _characterCarousel!.Current, _characterUpgradeProvider, _inventory, Localization) { LongRoad = _brenmoorHeroManager };

    // --- The next level ---

    async Task TryLevelUpAsync(InventoryItem character)
    {
        if (!_canStartLevelUp) return;
        // There all heroes gain their levels together.
        if (_brenmoorHeroManager.IsOnBrenmoorHeroLevelUpTrack)
        {
            await OpenDoor(new() { To = "BrenmoorHeroState" });
            return;
        }
        _canStartLevelUp = false;
        _cycleCharacterBlockers.Add(nameof(TryLevelUpAsync));
        try
        {
            var result = CheckLevelUp(character);
            if (result == LevelUpValidationResult.Ok && _characterUpgradeProvider.FindLevelDefinition(character.NextLevel) is { IsKeyLevel: true })
            {
                if (await OpenPopupAsync("KeyLevelDetails", character) is not LevelUpValidationResult.Ok) return;
                result = CheckLevelUp(character);
            }
            if (result == LevelUpValidationResult.Ok) await LevelUpAsync(character);
            else if (result == LevelUpValidationResult.InsufficentResources)
                await OpenPopupAsync("MessagePopup", PriceBinding.Explain(_functions.ToPrice(_characterUpgradeProvider.FindLevelDefinition(character.NextLevel)!.Cost), Localization));
            else await this.DisplayLevelUpErrorAsync(result, Localization);
        }
        finally
        {
            _cycleCharacterBlockers.Remove(nameof(TryLevelUpAsync));
            _canStartLevelUp = true;
            // This level may have been the last one that was missing. All levels count anew then, which wants a word.
            _brenmoorHeroManager.EnterBrenmoorHeroLevelUpTrack();
            if (IsAlive) Bind();
            if (_brenmoorHeroManager.IsOnBrenmoorHeroLevelUpTrack) ShowInformationAsync().Forget();
        }
    }

    LevelUpValidationResult CheckLevelUp(InventoryItem character) => character.CanLevelUp(CommandPipeline.ContentManager!, _inventory, _characterUpgradeProvider);

    async Task LevelUpAsync(InventoryItem character)
    {
        CommandPipeline.ExecuteCommand(new LevelUpCharacterCommand(_inventory, Player, character, Player.EventRuleBrokerModel));
        Bind();
        _levelUpLight.Play();
        if (_uiProjector.TryGetFromEntityInstance<CharacterVisuals>(out var visuals)) visuals.RunFlash();
        _uiProjector.PlayAnimationState("Action");
        await Loop.Delay(DelayBeforeShowAbilityUpdateMs);
        if (!IsAlive) return;
        _viewModel!.NotifyLevelUp();
        if (_viewModel.Abilities.Any(ability => ability.IsNews)) AudioComponentBase.PlaySound("SFX_StarGained");
        Bind();
    }

    // --- The first level again ---

    /// <returns>Whether the character has started over.</returns>
    async Task<bool> TryResetCharacterAsync(InventoryItem character)
    {
        if (_brenmoorHeroManager.IsOnBrenmoorHeroLevelUpTrack || !ResetCharacterLevelCommand.CharacterIsValidForReset(character))
            return false;
        if (!Player.IsFeatureUnlocked(FeatureUnlock.CharacterLevelReset))
        {
            ShowFeatureUnlockDescription(new(nameof(FeatureUnlock.CharacterLevelReset)));
            return false;
        }
        if (!_cycleCharacterBlockers.Add(nameof(TryResetCharacterAsync))) return false;
        try
        {
            var isConfirmed = await OpenPopupAsync("CharacterLevelReset", new CharacterLevelResetPopupViewModel(_characterUpgradeProvider, character)) is true;
            // What comes back is handed out here, and by nobody else before.
            using var hold = await QuietGate.Of(StateMachine).HoldAsync(StateMachine.GetCancellationToken());
            if (isConfirmed)
            {
                CommandPipeline.ExecuteCommand(new ResetCharacterLevelCommand(character, _inventory, Player.Rewards!, Player.GamingTable!));
                _viewModel!.NotifyReset();
                Bind();
            }
            await WaitForPopupTransitions(StateMachine.GetCancellationToken());
            if (Player.Rewards is { Count: > 0 }) await OpenPopupAsync("GenericRewards", Player);
            return isConfirmed;
        }
        finally
        {
            _cycleCharacterBlockers.Remove(nameof(TryResetCharacterAsync));
            if (IsAlive) Bind();
        }
    }
}
