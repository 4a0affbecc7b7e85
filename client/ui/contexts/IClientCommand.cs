namespace Corvel.UI;

/// <summary>
/// Marks what a player asks for by touching a screen. It goes up the object tree to the first component that handles it.
/// </summary>
public interface IClientCommand;

/// <summary>Passes every filter: the player can always do this.</summary>
public interface ISystemClientCommand : IClientCommand;

/// <summary>A command that knows whether it is complete; its button answers only then.</summary>
public interface IValidatingCommand
{
    bool Validate();

    /// <summary>For the tools that try out screens.</summary>
    void PopulateWithTestData(bool valid);
}
