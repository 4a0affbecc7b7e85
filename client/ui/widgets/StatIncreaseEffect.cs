namespace Corvel.UI;

/// <summary>A number that rises from another one.</summary>
public sealed class StatIncreaseEffect : Component
{
    public Text? Text { get; set; }

    public void Init(string text) => Text!.Value = text;
}
