namespace Corvel.Model.SeenItems;

using Newtonsoft.Json;

/// <summary>The player has seen news, an event or a report.</summary>
public sealed class MarkAsSeenCommand : ModelCommand
{
    [JsonProperty]
    ModelRef<PlayerModel>? _playerModel;

    [JsonProperty]
    string _id = "";

    [JsonProperty]
    SeenItemType _itemType;

    [JsonProperty]
    long _expirationDate;

    public MarkAsSeenCommand()
    {
    }

    /// <param name="expirationDate">When it may be forgotten, in Unix milliseconds; 0 for never.</param>
    public MarkAsSeenCommand(PlayerModel playerModel, string id, SeenItemType itemType, long expirationDate)
    {
        _playerModel = playerModel.ToRef();
        _id = id;
        _itemType = itemType;
        _expirationDate = expirationDate;
    }

    public override void Execute(ModelCommandContext context)
    {
        var seen = _playerModel.GetRequired().Seen;
        if (!seen.IsSeen(_id, _itemType))
            seen.Items.Add(new SeenItem { Id = _id, ItemType = _itemType, ExpirationDate = _expirationDate });
    }
}
