namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The player throws away all letters that are dealt with.</summary>
public sealed class DeleteClaimedInboxMessagesCommand(PlayerModel playerModel) : ModelCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _playerModel = playerModel?.ToRef();

    public DeleteClaimedInboxMessagesCommand() : this(null!) { }

    public override void Execute(ModelCommandContext context) => _playerModel.GetRequired().Inbox.Items!.RemoveAll(item => item.IsClaimed);
}
