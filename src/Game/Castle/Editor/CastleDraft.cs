namespace Keepfall.Game;

/// <summary>The unsaved layouts of the editor, kept on this device until they are saved or declined.</summary>
static class CastleDraft
{
    /// <summary>Empty without one.</summary>
    public static string Of(int slot) => JRedPointTools.GetString(Key(slot));

    /// <param name="layout">Empty forgets the draft.</param>
    public static void Keep(int slot, string layout)
    {
        if (layout == Of(slot)) return;
        JRedPointTools.SetString(Key(slot), layout);
        // The game may be killed before it saves its settings.
        Settings.Save();
    }

    static string Key(int slot) => (CastleTables.InTournament ? "tournament_castle_draft" : "castle_draft") + slot;
}
