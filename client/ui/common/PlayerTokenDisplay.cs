namespace Corvel.UI;

/// <summary>Shows the short code by which customer support finds the player, as soon as there is one. With another game comes another code.</summary>
public sealed class PlayerTokenDisplay : Component
{
    string _shown = "";

    protected override void OnUpdate()
    {
        var token = Prefs.GetString("PlayerToken");
        if (token == _shown) return;
        this.GetRequired<Text>().Value = _shown = token;
    }
}
