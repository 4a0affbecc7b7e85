namespace Corvel.UI;

/// <summary>Keeps a member of the nearest command equal to what the player types.</summary>
public sealed class InputFieldBinding : Component
{
    public string AssociatedCommandField { get; set; } = "";

    protected override void OnStart()
    {
        var context = Owner.InParents<CommandContext>()
            ?? throw new InvalidOperationException($"{this.GetFullPathInHierarchy()} has no command context to fill");
        var field = this.GetRequired<InputField>();
        field.Changed += text => context.UpdateCommand(AssociatedCommandField, text);
    }
}
