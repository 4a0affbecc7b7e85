namespace Corvel.UI.RosterView;

/// <summary>Here the player looks through the heroes and picks one to see closer.</summary>
public sealed partial class RosterViewController : BadgedViewController
{
    [Setting] ScrollView _scrollView = null!;

    RosterViewModel? _viewModel;

    public override Task InitializeAsync()
    {
        var released = CharacterProvider.GetReleasedCharacters(CommandPipeline.Time, Player.MainInventory.CharacterCatalog.CharacterEntries);
        OverrideViewModel(_viewModel = new(Player, Player.GetRequiredSingleton<ICharacterUpgradeProvider>(), [.. released]));
        return base.InitializeAsync();
    }

    public void OnSetColorFilter(FilterByColorClientCommand command)
    {
        _viewModel!.SetColorFilter(command.FactionColor);
        ShowFromTop();
    }

    public void OnClearColorFilter(ClearColorFilterClientCommand command)
    {
        _viewModel!.ClearColorFilter();
        ShowFromTop();
    }

    public Task OnSelectCharacter(SelectCharacterClientCommand command) =>
        ChangeStateAsync(new("CharacterDetailsState", CommandStateChangeType.Enter, data: new Carousel<Model.InventoryItem>(_viewModel!.Characters, command.Character!)));

    public Task OnPreviewCharacter(PreviewCharacterClientCommand command) =>
        PreviewAsync(command.Character!, _viewModel!.Missing.Select(entry => entry.Definition));

    void ShowFromTop()
    {
        Bind();
        _scrollView.NormalizedPosition = new(0, 1);
    }
}
