namespace Orlend.Sdk.StateManagement;

/// <summary>A place in the application that can be entered by its id: a screen, a popup, a battle.</summary>
public interface IApplicationState : IEquatable<IApplicationState>
{
    string Id { get; }

    /// <summary>A nested state lives on top of others and is left towards the one below it.</summary>
    bool Nested { get; }

    /// <summary>A container never stays on top: entering it enters a state inside it.</summary>
    bool Container { get; }

    Task EnterAsync();

    Task ExitAsync();
}

public interface IPopupState : IApplicationState
{
    string ResourceName { get; }
}

public interface ISceneState
{
    string SceneName { get; }
}
