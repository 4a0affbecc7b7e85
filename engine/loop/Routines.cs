/*
 * Keeps started routines in one list, which grows in Start and shrinks only at the end of GoOn,
 * called twice a frame by Loop.Step.
 */
namespace Corvel.Engine;

using System.Collections;

/// <summary>All routines under way, in the order in which they began.</summary>
sealed class Routines(Clock clock)
{
    readonly List<Routine> running = [];

    public Routine Start(SceneObject owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps, clock);
        if (!owner.ActiveInTree)
        {
            Log.Warning($"A routine cannot start on \"{owner.Path}\": the object is not active");
            routine.Stop();
            return routine;
        }
        // Listed before its first step, so that StopInactive finds it if that step deactivates the
        // owner.
        running.Add(routine);
        routine.Advance();
        return routine;
    }

    public void GoOn(bool atFrameEnd)
    {
        if (running.Count == 0) return;
        // Routines started during this pass have already taken their first step in Start.
        var count = running.Count;
        for (var i = 0; i < count; i++) running[i].GoOn(atFrameEnd);
        running.RemoveAll(static routine => !routine.IsRunning);
    }

    /// <summary>Ends the routines whose objects are no longer active.</summary>
    public void StopInactive()
    {
        // Stops without removing, which would shift the indexes of a GoOn under way.
        for (var i = 0; i < running.Count; i++)
            if (!running[i].Owner.ActiveInTree) running[i].Stop();
    }
}
