namespace Corvel.UI;

/// <summary>What a page says about something that went wrong, with all that a support desk wants to know.</summary>
public sealed class ErrorViewModel(ErrorCode code) : IViewModel
{
    [Inject] PlayerModel _player = null!;
    [Inject] CommandPipeline _pipeline = null!;
    [Inject] ILocalizationProvider _localization = null!;

    public string GetErrorTitle() => $"{_localization.Get("Error.GenericError.Title")} {(int)code}";

    public string GetErrorMessage() => _localization.Get(code switch
    {
        ErrorCode.PurchaseFailed => "Error.PurchaseFailed.Text",
        ErrorCode.AssetDownloadError => "Error.AssetDownload.Text",
        _ => "Error.GenericError.Text",
    }) + GetErrorSupportId();

    string GetErrorSupportId() =>
        $"\n{_localization.Get("Error.SupportId.Text")}: {_player.PlayerDetails.PlayerIdHash}\n{_localization.Get("Error.Timestamp.Text")}: {_pipeline.Time}";
}

/// <summary>The numbers that players read.</summary>
public enum ErrorCode
{
    None = 0,
    Error = 1,
    ConnectionError = 100,
    ContentError = 200,
    AssetDownloadError = 201,
    PurchaseFailed = 300,
}
