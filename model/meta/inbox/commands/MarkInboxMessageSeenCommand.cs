namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The player has read a letter. A reward in it is lost with that: claim it first.</summary>
public sealed class MarkInboxMessageSeenCommand(PlayerModel playerModel, string id) : ModelCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _playerModel = playerModel?.ToRef();
    [JsonProperty] string _id = id;

    public MarkInboxMessageSeenCommand() : this(null!, "") { }

    public override void Execute(ModelCommandContext context)
    {
        var item = _playerModel.GetRequired().Inbox.Find(_id)
            ?? throw new InvalidOperationException("Failed to mark inbox message seen, inbox message did not exist " + _id);
        item.SetClaimed();
    }
}
