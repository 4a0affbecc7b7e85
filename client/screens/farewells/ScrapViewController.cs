namespace Corvel.UI;

/// <summary>Here heroes who are not needed any more leave for good.</summary>
public sealed class ScrapViewController : CorvelViewControllerBase
{
    [Setting] ScrollView _scrollView = null!;

    ScrapViewModel? _viewModel;

    /// <summary>From the question until what they leave behind is on its way: nobody walks off meanwhile.</summary>
    bool _scrapChangeStateCooldown;
    bool _scrapAnimationGoing;

    public float ScrapClaimDelay { get; set; } = 1;

    public override Task InitializeAsync()
    {
        OverrideViewModel(_viewModel = new(Player, CommandPipeline.ContentManager!, Localization));
        return base.InitializeAsync();
    }

    public override Task ChangeStateAsync(ChangeStateCommand command)
    {
        if (!_scrapChangeStateCooldown) return base.ChangeStateAsync(command);
        Log.Warn(() => $"State change to {command.StateId} ignored");
        return Task.CompletedTask;
    }

    public void OnSelectCharacter(SelectCharacterClientCommand command) => Choose(() =>
    {
        if (_viewModel!.IsSelected(command.Character!)) _viewModel.TryDeselectCharacter(command.Character!);
        else _viewModel.TrySelectCharacter(command.Character!);
    });

    public void OnSelectAllCharactersForScrapping(SelectAllCharactersForScrappingClientCommand command) => Choose(() =>
    {
        foreach (var character in _viewModel!.ScrapViewCharacters.ToList()) _viewModel.TrySelectCharacter(character);
    });

    public void OnClearCharactersForScrapping(ClearCharactersForScrappingClientCommand command) => Choose(_viewModel!.ClearAllSelected);

    public void OnFilterCharactersForScrapping(FilterCharactersForScrappingClientCommand command) => Choose(() =>
    {
        _viewModel!.ReplaceFilter(command.ScrapFilter!);
        _scrollView.NormalizedPosition = new(0, 1);
    });

    public async Task OnScrapCharacters(ScrapCharactersClientCommand command)
    {
        if (_scrapChangeStateCooldown) return;
        if (!_viewModel!.CanScrapSelectedCharacters)
        {
            Tell(_viewModel.ScrapViewCharacters.Any() ? "Toast.ChooseHero" : $"Scrap.Empty.{_viewModel.Tier}");
            return;
        }
        _scrapChangeStateCooldown = true;
        try
        {
            if (await OpenPopupAsync("ConfirmScrapPopup", _viewModel) is true)
                await LeaveAsync([.. _viewModel.SelectedCharacters]);
            await Loop.Delay((int)(ScrapClaimDelay * 1000));
        }
        finally
        {
            _scrapChangeStateCooldown = _scrapAnimationGoing = false;
            _viewModel.ForgetFarewell();
            if (IsAlive) Bind();
        }
    }

    void Choose(Action choice)
    {
        if (_scrapAnimationGoing) return;
        choice();
        Bind();
    }

    /// <summary>They go first; what they leave behind waits among the rewards, which the map hands out.</summary>
    async Task LeaveAsync(IReadOnlyList<InventoryItem> characters)
    {
        _scrapAnimationGoing = true;
        _viewModel!.SayFarewell();
        Bind();
        var effects = this.GetRequired<ScrapEffectController>();
        effects.ExecuteEffect(characters);
        await Loop.Delay(effects.GetEffectTimeMs(characters));
        _viewModel.ClearAllSelected();
        CommandPipeline.ExecuteCommand(new ScrapCharactersCommand(Player.MainInventory, characters, Player.EventRuleBrokerModel!, Player, Player.Rewards!));
        Bind();
    }
}
