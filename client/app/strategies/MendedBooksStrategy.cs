namespace Corvel;

/// <summary>
/// Lets the shelf follow books of the moor that came back from a copy, and the moor make anew those that no copy has. Whoever had
/// begun to read one of these is told.
/// </summary>
/// <param name="older">By the ids of their models.</param>
/// <param name="lost">By the same.</param>
public sealed class MendedBooksStrategy(IReadOnlyList<long> older, IReadOnlyList<long> lost) : IStrategy
{
    [Inject] IocContainer _iocContainer = null!;
    [Inject] ICommandPipeline _commandPipeline = null!;
    [Inject] ILocalizationProvider _texts = null!;
    [Inject] PlayerModel _player = null!;

    AdventureModel Moor => _player.AdventureModel!;

    IAdventureDefinitionProvider Definitions => _iocContainer.GetRequiredSingleton<IAdventureDefinitionProvider>();

    public async Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        if (older.Count + lost.Count == 0 || _iocContainer.GetSingleton<AdventureController>() is not { } books) return;
        await _iocContainer.GetRequiredSingleton<AdventureFirstVisitStrategy>().ExecuteAsync();
        foreach (var book in older.Where(book => !IsOfFairThatIsOver(book)))
        {
            await (Moor.FindCampaign(book) is { } campaign ? books.LoadPowerGatedCampaignDynamicModelAsync(campaign) : books.LoadEventCampaignDynamicModelAsync());
            cancelToken.ThrowIfCancellationRequested();
            _commandPipeline.ExecuteCommand(new AcceptOlderCampaignCommand(Moor, book));
        }
        if (lost.Count == 0) return;
        var names = lost.Where(book => !IsOfFairThatIsOver(book) && DetailsOf(book) is { CampaignDetails.Started: true })
            .Select(book => _texts.Get(Definitions.GetCampaignDefinition(DetailsOf(book)!.CampaignDefinitionId)!.CampaignNameLocalizationId!)).ToList();
        foreach (var book in lost) _commandPipeline.ExecuteCommand(new ClearLostCampaignCommand(Moor, _player.TeamSelection, book));
        // The town asks for them before anybody goes to the moor.
        books.CreatePowerGatedCampaignModelsIfNeeded();
        if (names.Count > 0)
            await PopupController.ShowPopup("MessagePopup", _iocContainer, new MessagePopupData(_texts.Get("Save.BookLost.Title"), _texts.Get("Save.BookLost.Text", string.Join(", ", names))));
    }

    CampaignDetailsModel? DetailsOf(long book) => Moor.FindCampaign(book) is { } campaign ? Moor.GetCampaignDetailsModel(campaign) : Moor.EventCampaignDetailsModel;

    /// <summary>Nobody can open its book any more, and today's content may not know it.</summary>
    bool IsOfFairThatIsOver(long book) => Moor.FindCampaign(book) is null
        && (Moor.CurrentEventCampaignId is not { } fair || !Definitions.HasEventCampaignDefinition(fair) || _commandPipeline.Time >= Definitions.GetEventCampaignDefinition(fair).EndDate);
}
