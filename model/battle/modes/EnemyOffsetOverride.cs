namespace Corvel.Model.Battle;

/// <summary>Makes enemies stronger or weaker than content does.</summary>
public readonly record struct EnemyOffsetOverride(int Offset, bool IsAbsolute)
{
    public int ApplyOffset(int value) => IsAbsolute ? Offset : Offset + value;
}
