namespace Corvel.Model.Support;

/// <summary>Steps that are completed one after the other.</summary>
public interface IStepSequence<out T>
{
    /// <summary>Null when all are completed.</summary>
    T? GetCurrentStep();
}
