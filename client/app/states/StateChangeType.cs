namespace Orlend.Sdk.StateManagement
{
    /// <summary>How the stack of active states changes.</summary>
    public enum StateChangeType
    {
        Entry = 1,
        Switch = 2,
        Exit = 3,
    }
}

namespace Orlend.Sdk.StateManagement.Dravo
{
    /// <summary>What a button or another command asks of the state machine.</summary>
    public enum CommandStateChangeType
    {
        Enter = 0,
        Exit = 1,
        ExitAndEnter = 2,
        Switch = 3,
        Route = 4,
    }
}
