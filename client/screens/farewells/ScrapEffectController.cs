namespace Corvel.UI;

/// <summary>Lets those who leave go one after another.</summary>
public sealed class ScrapEffectController : Component
{
    /// <summary>In seconds.</summary>
    public float DelayPerCharacter { get; set; } = .1f;

    /// <summary>For the last of them to be gone.</summary>
    public float ConstantDelay { get; set; } = 1;

    public int GetEffectTimeMs(IReadOnlyCollection<InventoryItem> characters) => (int)((ConstantDelay + DelayPerCharacter * characters.Count) * 1000);

    public void ExecuteEffect(IReadOnlyCollection<InventoryItem> characters) => SequentialEffects(characters).Forget();

    /// <summary>Only those who can be seen are shown leaving.</summary>
    async Task SequentialEffects(IReadOnlyCollection<InventoryItem> characters)
    {
        foreach (var effect in Owner.AllInChildren<ScrapEffectBehaviour>().ToList())
        {
            if (!IsAlive || !effect.IsAlive) return;
            if (effect.Character is not { } character || !characters.Contains(character)) continue;
            effect.TriggerEffect(character.Faction);
            await Loop.Delay((int)(DelayPerCharacter * 1000));
        }
    }
}
