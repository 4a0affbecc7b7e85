/*
 * Leaves the answer to the task list, which receives inventory and player.
 */
namespace Corvel.UI;

public sealed partial class CorvelHudNotificationHelper
{
    public bool ShouldShowTasklistNotification() => _player.TaskListModel.HasUnclaimedRewards(Inventory, _player);
}
