namespace Corvel.UI.BrenmoorHero;

/// <summary>Here all heroes climb together.</summary>
public sealed class BrenmoorHeroViewController : CorvelViewControllerBase
{
    [Inject] IBrenmoorHeroManager _brenmoorHeroManager = null!;
    [Inject] ICharacterUpgradeProvider _characterUpgradeProvider = null!;

    [Setting] LevelUpLight _levelUpLight = null!;

    BrenmoorHeroViewModel? _viewModel;

    public override Task InitializeAsync()
    {
        OverrideViewModel(_viewModel = new(_brenmoorHeroManager, Player, _characterUpgradeProvider));
        return base.InitializeAsync();
    }

    public async Task OnLevelUpRoster(LevelUpRosterClientCommand command)
    {
        if (!_brenmoorHeroManager.CanLevelUpRoster)
        {
            await this.DisplayLevelUpErrorAsync(_brenmoorHeroManager.GetLevelUpAvailabilityState(), Localization);
            return;
        }
        _brenmoorHeroManager.LevelUpRoster();
        Bind();
        _levelUpLight.Play();
    }

    public void OnSelectCharacter(SelectCharacterClientCommand command) =>
        ChangeStateAsync(new("CharacterDetailsState", CommandStateChangeType.Enter, data: new Carousel<InventoryItem>(_viewModel!.TheTop5.Cast<InventoryItem>(), command.Character!))).Forget();
}
