namespace Corvel.Common.Tutorial;

/// <summary>The tutorial as screens see it.</summary>
public interface ITutorialController
{
    bool IsRunning { get; }

    /// <summary>
    /// Lines, a film or a hint come as soon as the screen is quiet. Whoever leaves it for the next mission would miss them. While a
    /// hint is given the others wait for the next time: the player may go.
    /// </summary>
    bool HasSomethingToTell { get; }

    /// <param name="checkpointId">Where to begin; none: at the last one that the player has reached.</param>
    /// <returns>Ends with the tutorial, however that ends, and never fails.</returns>
    Task RunTutorial(string tutorialId, string? checkpointId);

    bool HasCompleted(string tutorialId);

    /// <summary>The player keeps the last checkpoint, and may meet the tutorial again.</summary>
    void StopActiveTutorial();
}
