namespace Corvel.UI.Glossary;

public class GlossarySectionViewModel(int sectionIndex) : IViewModel
{
    public int SectionIndex { get; } = sectionIndex;

    public bool Expanded { get; set; }
}

public sealed class GlossaryTemporaryEffectsSectionViewModel(
    int sectionIndex, IEnumerable<GlossaryTemporaryEffectInfoViewModel> leftColumnEffects, IEnumerable<GlossaryTemporaryEffectInfoViewModel> rightColumnEffects)
    : GlossarySectionViewModel(sectionIndex)
{
    public IEnumerable<GlossaryTemporaryEffectInfoViewModel> LeftColumnEffects { get; } = leftColumnEffects ?? throw new ArgumentNullException(nameof(leftColumnEffects));

    public IEnumerable<GlossaryTemporaryEffectInfoViewModel> RightColumnEffects { get; } = rightColumnEffects ?? throw new ArgumentNullException(nameof(rightColumnEffects));
}

public sealed class GlossaryTemporaryEffectInfoViewModel : IViewModel
{
    public GlossaryTemporaryEffectInfoViewModel(string title, string description, string iconPath, bool isPositiveEffect)
    {
        ArgumentException.ThrowIfNullOrEmpty(title);
        ArgumentException.ThrowIfNullOrEmpty(description);
        ArgumentException.ThrowIfNullOrEmpty(iconPath);
        (Title, Description, IconPath, IsPositiveEffect) = (title, description, iconPath, isPositiveEffect);
    }

    public string Title { get; }

    public string Description { get; }

    public string IconPath { get; }

    public bool IsPositiveEffect { get; }
}
