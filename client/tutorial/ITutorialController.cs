namespace Corvel.Common.Tutorial;

/// <summary>The tutorial as screens see it.</summary>
public interface ITutorialController
{
    bool IsRunning { get; }
}
