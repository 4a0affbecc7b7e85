namespace Source.Model.Player;

using Newtonsoft.Json;

/// <summary>The player chooses which characters are promoted without asking.</summary>
public sealed class SetAutoPromotionSettingCommand : ModelCommand
{
    [JsonProperty("Player")]
    ModelRef<PlayerModel>? _player;

    [JsonProperty("AutoPromotionSetting")]
    List<Tier> _tiers = [];

    public SetAutoPromotionSettingCommand()
    {
    }

    public SetAutoPromotionSettingCommand(PlayerModel player, IEnumerable<Tier> tiers)
    {
        _player = player.ToRef();
        _tiers = [.. tiers];
    }

    public override void Execute(ModelCommandContext context) => _player!.Ref!.SetAutoPromotionSetting(_tiers);
}
