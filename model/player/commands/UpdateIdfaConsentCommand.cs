namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Remembers what the player answered about the advertising identifier.</summary>
public sealed class UpdateIdfaConsentCommand : ModelCommand
{
    [JsonProperty]
    ModelRef<PlayerModel>? _playerModel;

    [JsonProperty]
    int _newConsent;

    [JsonProperty]
    string? _idfaVersionId;

    public UpdateIdfaConsentCommand()
    {
    }

    public UpdateIdfaConsentCommand(PlayerModel playerModel, int newConsent, string? idfaVersionId)
    {
        _playerModel = playerModel.ToRef();
        _newConsent = newConsent;
        _idfaVersionId = idfaVersionId;
    }

    public override void Execute(ModelCommandContext context) =>
        _playerModel!.Ref!.IdfaData = new IdfaData(_idfaVersionId, _newConsent);
}
