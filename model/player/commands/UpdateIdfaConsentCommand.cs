namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Remembers what the player answered about the advertising identifier.</summary>
public sealed class UpdateIdfaConsentCommand(PlayerModel playerModel, int newConsent, string? idfaVersionId) : ModelCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _playerModel = playerModel?.ToRef();
    [JsonProperty] int _newConsent = newConsent;
    [JsonProperty] string? _idfaVersionId = idfaVersionId;

    public UpdateIdfaConsentCommand() : this(null!, 0, null) { }

    public override void Execute(ModelCommandContext context) =>
        _playerModel!.Ref!.IdfaData = new IdfaData(_idfaVersionId, _newConsent);
}
