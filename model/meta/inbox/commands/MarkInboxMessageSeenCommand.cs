namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The player has read a letter. A reward in it is lost with that: claim it first.</summary>
public sealed class MarkInboxMessageSeenCommand : ModelCommand
{
    [JsonProperty]
    ModelRef<PlayerModel>? _playerModel;

    [JsonProperty]
    string _id = "";

    public MarkInboxMessageSeenCommand()
    {
    }

    public MarkInboxMessageSeenCommand(PlayerModel playerModel, string id)
    {
        _playerModel = playerModel.ToRef();
        _id = id;
    }

    public override void Execute(ModelCommandContext context)
    {
        var item = _playerModel.GetRequired().Inbox.Find(_id)
            ?? throw new InvalidOperationException("Failed to mark inbox message seen, inbox message did not exist " + _id);
        item.SetClaimed();
    }
}
