namespace Corvel.Model.SeenItems;

using Newtonsoft.Json;

/// <summary>The player has seen news, an event or a report.</summary>
/// <param name="expirationDate">When it may be forgotten, in Unix milliseconds; 0 for never.</param>
public sealed class MarkAsSeenCommand(
    PlayerModel playerModel, string id, SeenItemType itemType, long expirationDate) : ModelCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _playerModel = playerModel?.ToRef();
    [JsonProperty] string _id = id;
    [JsonProperty] SeenItemType _itemType = itemType;
    [JsonProperty] long _expirationDate = expirationDate;

    public MarkAsSeenCommand() : this(null!, "", default, 0) { }

    public override void Execute(ModelCommandContext context)
    {
        var seen = _playerModel.GetRequired().Seen;
        if (!seen.IsSeen(_id, _itemType))
            seen.Items.Add(new SeenItem { Id = _id, ItemType = _itemType, ExpirationDate = _expirationDate });
    }
}
