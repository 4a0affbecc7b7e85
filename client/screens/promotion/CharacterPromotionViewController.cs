namespace Corvel.UI.Character;

/// <summary>Here heroes gain stars while others make room for them.</summary>
public sealed partial class CharacterPromotionViewController : CorvelViewControllerBase, ICorvelCharacterScrollListController
{
    /// <summary>Lives as long as the screen, and with it the craft that was looked at last.</summary>
    readonly CharacterPromotionViewModel _viewModel = new();

    [Setting] CorvelScrollList _rosterList = null!;

    /// <summary>Who comes from the page of a hero means that hero.</summary>
    public override async Task InitializeAsync()
    {
        IocContainer.Inject(_viewModel);
        _viewModel.Initialize();
        if (StateContext!.Data is InventoryItem character) Choose(character);
        OverrideViewModel(_viewModel);
        await base.InitializeAsync();
        // The list has seen this view model before, and would stay where it was.
        _rosterList.ScrollContentTo(0);
    }

    /// <summary>On a page above heroes may have left, and others come.</summary>
    public override void ResumeState()
    {
        if (!_viewModel.IsUpToDate) Renew();
        base.ResumeState();
    }

    public void ScrollCharacterRosterTo(string characterDefinitionId, bool scrollToHighestLevelInstance)
    {
        var cards = _viewModel.Roster.ToList();
        var copies = cards.Where(card => card.State == PromotionViewState.Neutral && card.Item.DefinitionId == characterDefinitionId);
        if ((scrollToHighestLevelInstance ? copies.MaxBy(card => card.Item.Level) : copies.MinBy(card => card.Item.Level)) is { } wanted)
            _rosterList.ScrollContentTo(cards.IndexOf(wanted));
    }

    // --- Who rises, and who makes room ---

    public void OnCharacterSelected(SelectCharacterClientCommand command)
    {
        if (command.Character is { } character) Choose(character);
        else Tell("CharacterPromotion.MakeRoom.Nobody");
        ShowChoice();
    }

    public void OnSetColorFilter(FilterByColorClientCommand command)
    {
        _viewModel.SetColorFilter(command.FactionColor);
        ShowFromTop();
    }

    public void OnClearColorFilter(ClearColorFilterClientCommand command)
    {
        _viewModel.ClearColorFilter();
        ShowFromTop();
    }

    void Choose(InventoryItem character)
    {
        if (!_viewModel.TargetCharacterSelected)
        {
            if (!_viewModel.IsAtMaxRarity(character)) _viewModel.SelectTargetCharacter(character);
        }
        else if (character.Equals(_viewModel.TargetCharacter)) _viewModel.DeselectTargetCharacter();
        else if (_viewModel.HasIngredient(character)) _viewModel.RemoveIngredientCharacter(character);
        else if (_viewModel.CharacterCanBeUsedForUpgrade(character)) _viewModel.AddIngredientCharacter(character);
        _viewModel.UpdateState();
    }

    /// <summary>Whoever was to rise still is, and whoever was to make room for them does, unless they have left.</summary>
    void Renew()
    {
        var target = _viewModel.TargetCharacter;
        List<InventoryItem> leaving = [.. _viewModel.SelectedIngredients];
        _viewModel.ClearState();
        if (target is null || !IsHere(target)) return;
        Choose(target);
        foreach (var hero in leaving)
            if (IsHere(hero) && _viewModel.CharacterCanBeUsedForUpgrade(hero)) Choose(hero);

        bool IsHere(InventoryItem character) => Player.MainInventory.GetItemAmount(character) > 0;
    }

    void ShowChoice()
    {
        _viewModel.UpdateState();
        Bind();
    }

    void ShowFromTop()
    {
        Bind();
        _rosterList.ScrollContentTo(0);
    }

    // --- One star ---

    public async Task OnPromoteCharacter(PromoteCharacterClientCommand command)
    {
        if (!await CheckAsync(_viewModel.FindObstacle())) return;
        _viewModel.UpdatePromotionPreviews();
        await WaitForPopupTransitions(StateMachine.GetCancellationToken());
        if (!await CheckAsync(_viewModel.FindObstacle())) return;
        if (await OpenPopupAsync("ConfirmCharacterPromotion", _viewModel) is not true) return;

        // What the others had learned is handed out at the end, and by nobody else before.
        using var hold = await QuietGate.Of(StateMachine).HoldAsync(StateMachine.GetCancellationToken());
        CommandPipeline.ExecuteCommand(new RarityUpCharacterModelCommand(Player, [new RarityUpStep(_viewModel.TargetCharacter!, _viewModel.SelectedIngredients)]));
        await OpenPopupAsync("CharacterPromotionAftermath", _viewModel);
        _viewModel.ClearState();
        ShowFromTop();
        await OpenResourceReturnsPopupAsync();
    }

    async Task OpenResourceReturnsPopupAsync()
    {
        if (Player.Rewards is not { Count: > 0 }) return;
        await WaitForPopupTransitions(StateMachine.GetCancellationToken());
        await OpenPopupAsync("PromotionLevelResourceReturn", Player);
    }

    /// <returns>True without an obstacle; else the player has read what it is.</returns>
    async Task<bool> CheckAsync(string? obstacle)
    {
        if (obstacle is not null) await ShowErrorPopup($"{obstacle}.Title", $"{obstacle}.Message");
        return obstacle is null;
    }
}
