namespace Corvel.UI.Glossary;

/// <summary>Explains the fight in sections, of which at most one is unfolded.</summary>
public sealed class GlossaryPopupController : PopupController
{
    [Inject] IocContainer _iocContainer = null!;

    GlossarySection[] _glossarySections = [];
    GlossarySectionViewModel[] _sectionViewModels = [];

    public override void InitializePopup()
    {
        var sections = new List<GlossarySection>();
        Owner.CollectInChildren(sections, includeInactive: true);
        _glossarySections = [.. sections];
        foreach (var section in _glossarySections) _iocContainer.Inject(section);
        _sectionViewModels = [.. _glossarySections.Select((section, index) => section.Initialize(index))];
        // Whoever asks for help in a fight mostly asks who beats whom.
        HandleToggleGlossarySectionExpansionClientCommand(new() { SectionIndex = 0 });
    }

    public void HandleToggleGlossarySectionExpansionClientCommand(ToggleGlossarySectionExpansionClientCommand command)
    {
        for (var i = 0; i < _sectionViewModels.Length; i++)
        {
            var section = _sectionViewModels[i];
            var expanded = i == command.SectionIndex && !section.Expanded;
            if (section.Expanded == expanded) continue;
            section.Expanded = expanded;
            _glossarySections[i].Rebind();
        }
    }

    public void HandleCloseGlossaryPopupClientCommand(CloseGlossaryPopupClientCommand command) => ClosePopup(null);
}
