namespace Orlend.Sdk.StateManagement;

/// <summary>What an entered state's controller knows about its place in the machine.</summary>
public interface IApplicationStateContext
{
    IApplicationState State { get; }

    /// <summary>Ends a visit: hands the result to the code that visited this state.</summary>
    Task ReturnAsync(object? resultData);

    object? Data { get; }

    /// <summary>The distance from the top of the stack; 0 is the current state.</summary>
    int Position { get; }

    StateRouting? Routing { get; }

    IStateMachine StateMachine { get; }

    bool IsVisiting { get; }
}
