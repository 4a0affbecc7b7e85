namespace Corvel.Battle;

using Corvel.UI;

/// <summary>Explains which colour is strong against which.</summary>
public sealed class OpenColorGuidePopupClientCommand : IClientCommand;
