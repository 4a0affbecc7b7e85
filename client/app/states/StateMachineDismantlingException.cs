namespace Orlend.Sdk.StateManagement;

/// <summary>The state machine is being taken down and takes no more orders.</summary>
public sealed class StateMachineDismantlingException : Exception
{
    public StateMachineDismantlingException()
    {
    }

    public StateMachineDismantlingException(string message) : base(message)
    {
    }

    public StateMachineDismantlingException(string message, Exception innerException) : base(message, innerException)
    {
    }
}
