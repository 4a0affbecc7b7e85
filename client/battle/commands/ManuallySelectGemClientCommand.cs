namespace Corvel.Battle;

/// <summary>The player picks the gem of this cell as the target of an ability.</summary>
public sealed class ManuallySelectGemClientCommand(GridIndex gemIndex) : IClientCommand
{
    public GridIndex GemIndex { get; } = gemIndex;
}
