namespace Corvel.Common;

/// <summary>Is called once a frame by the <see cref="UpdateRunnerBehaviour"/> that knows it.</summary>
public interface IUpdateListener
{
    void UpdateListener();
}
