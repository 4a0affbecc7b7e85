namespace Corvel.Engine;

/// <summary>
/// Gives each finger on the glass the lowest free number from 0 to 9, and takes it back when the finger is lifted. The mouse
/// counts as a finger while its button is down.
/// </summary>
sealed class FingerNumbers
{
    readonly (ulong Device, ulong Finger)?[] held = new (ulong, ulong)?[10];

    public bool IsFree(int number) => held[number] is null;

    /// <summary>None for an eleventh finger.</summary>
    public int? Take(ulong device, ulong finger)
    {
        if (Find(device, finger) is { } known) return known;
        var number = Array.IndexOf(held, null);
        if (number < 0) return null;
        held[number] = (device, finger);
        return number;
    }

    public int? Find(ulong device, ulong finger) => Array.IndexOf(held, (device, finger)) is >= 0 and var number ? number : null;

    public int? GiveBack(ulong device, ulong finger)
    {
        var number = Find(device, finger);
        if (number is { } free) held[free] = null;
        return number;
    }

    /// <returns>The numbers that were held.</returns>
    public IReadOnlyList<int> GiveBackAll()
    {
        int[] numbers = [.. Enumerable.Range(0, held.Length).Where(number => !IsFree(number))];
        Array.Clear(held);
        return numbers;
    }
}
