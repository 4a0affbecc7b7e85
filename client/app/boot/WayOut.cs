namespace Corvel;

/// <summary>Finds the button with which the player would leave the popup or the screen that lies on top.</summary>
static class WayOut
{
    /// <summary>None where the player has to choose, or has nowhere to go back to.</summary>
    public static CommandContext? Find() => Popups.Visible is [.., var popup]
        ? Find(popup, command => command is ClosePopupCommand)
        : Views.Visible.Select(view => Find(view, command => command is ChangeStateCommand { ChangeType: nameof(CommandStateChangeType.Exit) }))
            .LastOrDefault(context => context is not null);

    static CommandContext? Find(View view, Func<IClientCommand?, bool> leaves) =>
        view.Owner.AllInChildren<CommandContext>().Find(context => leaves(context.CommandInstance));
}
