/*
 * Leads automatic promotion from the touch through the checks, the settings, the confirmation and
 * the results to the returned resources. Each step waits for the one before, and a missing
 * feature, an obstacle or a refused confirmation ends it early. The settings open on the first run
 * or through a door, both by way of OpenSettingsAsync, which renews the screen afterwards.
 */
namespace Corvel.UI.Character;

/// <summary>All stars that doubles can bring, in one go.</summary>
public sealed partial class CharacterPromotionViewController
{
    const string SettingsPopup = "CharacterAutoPromotionOptions";

    /// <summary>New players have it switched off. Whoever asks for all means everybody, and may say otherwise before anybody rises.</summary>
    public async Task OnAutoPromoteCharacters(AutoPromoteCharactersClientCommand command)
    {
        if (!AvailabilityResolver.IsFeatureMasterEnabled(FeatureUnlock.AutoPromotion))
        {
            ShowFeatureUnlockDescription(new(nameof(FeatureUnlock.AutoPromotion)));
            return;
        }
        // An empty filter is also what PromoteManualOnly gives, so a player who chose that counts
        // as first again, is set to PromoteAll and sees the settings.
        var isFirst = Player.IsFeatureUnlocked(FeatureUnlock.AutoPromotion) && Player.AutoPromotionFilter.Count == 0;
        if (isFirst)
            CommandPipeline.ExecuteCommand(new SetAutoPromotionSettingCommand(Player, AutoPromotionOptionsViewModel.GetAutoPromotionFilterFromSetting(AutoPromotionSetting.PromoteAll)));
        if (!await CheckAsync(_viewModel.FindAutoPromotionObstacle())) return;
        if (isFirst)
        {
            // The player may choose other tiers here, so the obstacles are checked once more
            // afterwards.
            await OpenSettingsAsync();
            if (!await CheckAsync(_viewModel.FindAutoPromotionObstacle())) return;
        }
        await WaitForPopupTransitions(StateMachine.GetCancellationToken());
        // Made only after the settings are final. The confirmation and the results share this
        // object, so the player sees the same entries in both.
        var promotions = _viewModel.CreateAutoPromotion();
        // Held until the method ends, also when the confirmation is refused.
        using var hold = await QuietGate.Of(StateMachine).HoldAsync(StateMachine.GetCancellationToken());
        if (await OpenPopupAsync("CharacterAutoPromotionConfirmation", promotions) is not true) return;
        _viewModel.ClearState();
        ShowFromTop();
        await WaitForPopupTransitions(StateMachine.GetCancellationToken());
        await OpenPopupAsync("CharacterAutoPromotionResults", new AutoPromotionResultsViewModel(promotions.AggregatedAutoPromotionEntries));
        await OpenResourceReturnsPopupAsync();
    }

    protected override Task OpenDoorPopupAsync(string popupName) => popupName == SettingsPopup ? OpenSettingsAsync() : base.OpenDoorPopupAsync(popupName);

    protected override IViewModel? CreatePopupViewModel(string popupName) => new PromotionInfoViewModel(Player.GetRequiredSingleton<ICharacterUpgradeProvider>());

    async Task OpenSettingsAsync()
    {
        await WaitForPopupTransitions(StateMachine.GetCancellationToken());
        await OpenPopupAsync(SettingsPopup, new AutoPromotionOptionsViewModel(Player));
        Renew();
        Bind();
    }
}
