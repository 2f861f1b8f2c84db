/*
 * Builds a tab for each help row of the tournament and shows the chosen row's text line by line.
 * Load fills the tabs and opens the first page through ClickBtn, the same path that a click takes.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Explains the tournament on several pages.</summary>
public sealed class JBSHelpPanel : Component
{
    /// <summary>The "formid" of the tournament's rows.</summary>
    const int Tournament = 1;

    public SceneObject btnPTrans = null!, lines = null!;
    public JBSButton btn_tempchooseBtn = null!;
    public JBSHelpLine line = null!;

    JBSButton? selectBtn;

    /// <summary>Shows the panel with its first page.</summary>
    public void Load()
    {
        Object.Active = true;
        Hashtable[] pages = [.. GamePara.helpConfig.Values.Where(static row => row.GetVal("formid", 0) == Tournament)];
        foreach (var (tab, page) in btnPTrans.Fill(btn_tempchooseBtn, pages)) tab.Load(page.GetVal("name", ""), chosen => ClickBtn(chosen, page));
        // Needs at least one page, and the first tab must belong to pages[0].
        ClickBtn(btnPTrans.Child(0).Get<JBSButton>()!, pages[0]);
    }

    public void ClickClose() => Object.Active = false;

    void ClickBtn(JBSButton tab, Hashtable page)
    {
        // The old tab is released first, so choosing the same tab again leaves it selected.
        selectBtn?.UnSelect();
        selectBtn = tab;
        tab.Select();
        foreach (var (row, text) in lines.Fill(line, page.GetVal("text", "").Split('\n'))) row.text.Text = text;
    }
}
