namespace Corvel.UI;

using System.Collections;

/// <summary>Runs a routine that is to go on whatever becomes of the screen that started it.</summary>
public static class Coroutiner
{
    public static Routine StartCoroutine(IEnumerator steps)
    {
        var host = SceneObject.Create(nameof(Coroutiner));
        return Loop.StartRoutine(host, RunOn(host, steps));
    }

    static IEnumerator RunOn(SceneObject host, IEnumerator steps)
    {
        yield return steps;
        host.Destroy();
    }
}
