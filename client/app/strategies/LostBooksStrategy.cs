namespace Corvel;

/// <summary>
/// Lets the moor make anew what neither the save nor a copy has of its books. Whoever had begun to read one is told.
/// </summary>
/// <param name="lost">By the ids of their models.</param>
public sealed class LostBooksStrategy(IReadOnlyList<long> lost) : IStrategy
{
    [Inject] IocContainer _iocContainer = null!;
    [Inject] ICommandPipeline _commandPipeline = null!;
    [Inject] ILocalizationProvider _texts = null!;
    [Inject] PlayerModel _player = null!;

    public async Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        if (lost.Count == 0 || _iocContainer.GetSingleton<AdventureController>() is not { } books) return;
        await _iocContainer.GetRequiredSingleton<AdventureFirstVisitStrategy>().ExecuteAsync();
        cancelToken.ThrowIfCancellationRequested();
        var names = lost.Select(FindNameOfBegun).OfType<string>().ToList();
        foreach (var book in lost) _commandPipeline.ExecuteCommand(new ClearLostCampaignCommand(_player.AdventureModel!, _player.TeamSelection, book));
        // The town asks for them before anybody goes to the moor.
        books.CreatePowerGatedCampaignModelsIfNeeded();
        if (names.Count > 0)
            await PopupController.ShowPopup("MessagePopup", _iocContainer, new MessagePopupData(_texts.Get("Save.BookLost.Title"), _texts.Get("Save.BookLost.Text", string.Join(", ", names))));
    }

    string? FindNameOfBegun(long book)
    {
        var moor = _player.AdventureModel!;
        var details = moor.EventCampaignContainer?.RefId == book
            ? moor.EventCampaignDetailsModel
            : moor.GetCampaignDetailsModel(moor.CampaignProgress.First(campaign => campaign.Value.RefId == book).Key);
        if (details is not { CampaignDetails.Started: true } || IsOver(details.EventCampaignId)) return null;
        return _iocContainer.GetRequiredSingleton<IAdventureDefinitionProvider>().GetCampaignDefinition(details.CampaignDefinitionId)?.CampaignNameLocalizationId is { } name
            ? _texts.Get(name)
            : null;
    }

    /// <summary>Of a fair that is gone nobody misses the book.</summary>
    bool IsOver(string? fair)
    {
        var definitions = _iocContainer.GetRequiredSingleton<IAdventureDefinitionProvider>();
        return fair is not null && (!definitions.HasEventCampaignDefinition(fair) || _commandPipeline.Time >= definitions.GetEventCampaignDefinition(fair).EndDate);
    }
}
