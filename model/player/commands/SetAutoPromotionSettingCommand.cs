namespace Source.Model.Player;

using Newtonsoft.Json;

/// <summary>The player chooses which characters are promoted without asking.</summary>
public sealed class SetAutoPromotionSettingCommand(PlayerModel player, IEnumerable<Tier> tiers) : ModelCommand
{
    [JsonProperty("Player")] ModelRef<PlayerModel>? _player = player?.ToRef();
    [JsonProperty("AutoPromotionSetting")] List<Tier> _tiers = [.. tiers];

    public SetAutoPromotionSettingCommand() : this(null!, []) { }

    public override void Execute(ModelCommandContext context) => _player!.Ref!.SetAutoPromotionSetting(_tiers);
}
