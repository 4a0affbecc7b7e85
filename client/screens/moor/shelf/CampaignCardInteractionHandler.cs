namespace Corvel.UI.Adventure;

/// <summary>What a touch on a book leads to: its first page, or what is still needed.</summary>
public sealed class CampaignCardInteractionHandler
{
    [Inject] IocContainer _iocContainer = null!;
    [Inject] IStateMachine _stateMachine = null!;
    [Inject] IAdventureDefinitionProvider _definitionProvider = null!;
    [Inject] ICorvelPopupController _popupController = null!;
    [Inject] ILocalizationProvider _localization = null!;
    [Inject] CampaignShelf _shelf = null!;

    /// <returns>What the player wants of the campaign.</returns>
    public async Task<CampaignCardInteractionResult> InteractWithCampaignCardAsync(CampaignCardViewModel card)
    {
        switch (card.CardState)
        {
            case CampaignCardState.ComingSoon:
                return CampaignCardInteractionResult.None;
            case CampaignCardState.Locked:
                await _popupController.ShowPopupAsync(
                    AdventureConstants.MessagePopupName, _iocContainer, new MessagePopupData(_localization.Get(AdventureConstants.UnlockRequirementsTitleKey), GetLockedMessage(card)));
                return CampaignCardInteractionResult.None;
            default:
                return await WaitForCampaignOperationAsync(card);
        }
    }

    string GetLockedMessage(CampaignCardViewModel card) => card.IsEventCampaign ? _shelf.Messages.ResolveEventCampaignMessage(card.EventCampaignId)
        : string.Join("\n\n", _shelf.Messages.ResolvePowerGatedCampaignMessages(card.CampaignId, _shelf.GetRequirements()));

    async Task<CampaignCardInteractionResult> WaitForCampaignOperationAsync(CampaignCardViewModel card)
    {
        var details = _shelf.GetDetails(card).CampaignDetails;
        var book = new CampaignDetailsPopupViewModel(
            card, _definitionProvider.GetCampaignDefinition(card.CampaignId)!, details, _shelf.GetLands(details), _shelf.GetAreaUnlockTimes(details), _localization, _shelf.FindNextBook() is not null);
        var answer = await _iocContainer.ShowPopupAndWaitUntilClosedAsync(AdventureConstants.CampaignDetailsPopupName, book, _stateMachine.GetCancellationToken());
        return answer as CampaignCardInteractionResult? ?? CampaignCardInteractionResult.None;
    }
}
