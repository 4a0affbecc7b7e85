namespace Corvel.Battle.Cascade;

/// <summary>Waits in the queue with what its step needs to know, and tells it just before the step begins.</summary>
public interface ITurnStepTrigger
{
    ITurnStep TriggerStep();
}
