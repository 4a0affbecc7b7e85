namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The player throws away all letters that are dealt with.</summary>
public sealed class DeleteClaimedInboxMessagesCommand : ModelCommand
{
    [JsonProperty]
    ModelRef<PlayerModel>? _playerModel;

    public DeleteClaimedInboxMessagesCommand()
    {
    }

    public DeleteClaimedInboxMessagesCommand(PlayerModel playerModel) => _playerModel = playerModel.ToRef();

    public override void Execute(ModelCommandContext context) => _playerModel.GetRequired().Inbox.Items!.RemoveAll(item => item.IsClaimed);
}
