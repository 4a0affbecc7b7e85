namespace Corvel.DevTools;

/// <summary>Marks what developers see over the game. The tester leaves it alone.</summary>
public interface IDeveloperView;
