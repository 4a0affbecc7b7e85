namespace Corvel.UI;

/// <summary>Shows the short code by which customer support finds the player, as soon as there is one.</summary>
public sealed class PlayerTokenDisplay : Component
{
    protected override void OnUpdate()
    {
        var token = Prefs.GetString("PlayerToken");
        if (token.Length == 0) return;
        this.GetRequired<Text>().Value = token;
        Enabled = false;
    }
}
