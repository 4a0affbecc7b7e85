namespace Corvel.Model;

using Newtonsoft.Json;
using Orlend.Sdk.ModelFramework;

/// <summary>The post comes: everything that was written to the player since the last time.</summary>
public sealed class DeliverLettersCommand(PlayerModel playerModel) : ModelCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _playerModel = playerModel?.ToRef();

    public DeliverLettersCommand() : this(null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var player = _playerModel.GetRequired();
        foreach (var letter in player.Inbox.GetNewLetters(context.GetGameData(), player, context.Time))
            player.Inbox.Deliver(letter, context.Time);
    }
}
