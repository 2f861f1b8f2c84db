/*
 * Runs the castle editor around one CastleGrid. Wire connects the controls, and Open chooses a
 * layout that _LoadIndex then loads. Changes to the layout go through Edit, which compares the
 * grid's text before and after, records an undo step and calls _UpdateCost to refresh prices,
 * icons, the unsaved mark and the draft. Edit doesn't redraw the castle; its callers do that
 * through castleMapUI. Drags from the shelf arrive through IPartBench and pass to the crane, and
 * actions that leave the layout go through SkipCheckSave.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The castle editor. <see cref="CastleGrid"/> decides what may stand where, <see cref="PartCrane"/> handles the drags.</summary>
public sealed partial class PartWidget : CastleScreen<PartWidget>, IPartBench
{
    const int OnlyForChallenge = 97, AllCleared = 408, NothingToClear = 414, NowShowing = 452;

    /// <summary>
    /// Holds layout texts, each from just before an edit. It is emptied when a layout is loaded, so
    /// an undo can't bring in another layout's parts.
    /// </summary>
    readonly UndoList undo = new();
    List<NCButton> layoutTabs = [];

    public CastleChallengeItemShow partSelectGroup = null!;
    public PartCrane crane = null!;
    public JbsNCUIGroup jbsGroup = null!;
    public PedestalSkinDialog pedestalSkinDialog = null!;
    public Button saveBut = null!, clearBut = null!, backoutBut = null!, exerciseBut = null!;
    public Button changeModeBut = null!, pedestalSkinBut = null!, shareBut = null!, castleInfoBut = null!;

    /// <summary>One button for each layout, in order.</summary>
    public SceneObject castleFormationSlide = null!;

    public SceneObject unsavedDot = null!;

    /// <summary>Grey while there is nothing to clear or to undo.</summary>
    public Image clearIcon = null!, backoutIcon = null!;

    static bool IsSearching => ZUITool.instance?.CheckMatchStateTips() == true;

    public override void Open()
    {
        base.Open();
        // The first layout with a draft opens, so that unsaved work is seen again; without one the
        // index stays.
        index = layoutTabs.Find(static tab => CastleDraft.Of(tab.type).Length > 0)?.type ?? index;
        // Both flags and a positive index are needed to return to a remembered layout, which then
        // takes precedence over one with a draft.
        if (JRedPointTools.GetBool("CloseRCWidget") && JRedPointTools.GetBool("OpenRCWidget") && JRedPointTools.GetInt("NCWidgetIndex") is > 0 and var left)
        {
            index = left;
            JRedPointTools.SetBool("CloseRCWidget", false);
        }
        // Used up here, so that the next opening doesn't return to the same layout again.
        JRedPointTools.SetBool("OpenRCWidget", false);
        JRedPointTools.SetInt("NCWidgetIndex", 0);
        // The shelf comes first, because _LoadIndex ends up writing prices on its items.
        partSelectGroup.Load();
        _LoadIndex(index);
    }

    /// <summary>Makes an edit one step of the undo list. False if it left the layout as it was.</summary>
    public bool Edit(Action<CastleGrid> change)
    {
        var before = Grid!.Text;
        change(Grid);
        // Comparing texts also catches an edit that the grid refused or that changed nothing, so
        // neither becomes an undo step.
        if (Grid.Text == before) return false;
        undo.Push(before);
        _UpdateCost();
        return true;
    }

    public void _Backout()
    {
        // The crane is asked first, so no step is popped and lost during a drag, and the grid
        // isn't reloaded under a carried piece.
        if (crane.IsBusy || undo.Pop() is not { } text) return;
        // Loads directly instead of through Edit, or the undo would itself become a step.
        Grid!.Load(CastleTables.Read(text));
        castleMapUI.Follow(animate: false);
        _UpdateCost();
    }

    public void CastleShare()
    {
        if (ZUITool.instance is not { } ui || ui.CheckArenaMatchStateTips()) return;
        ui.OpenSharePanel(ShareType.战塔界面分享, false, HashtableTool.JsonToListHt(Grid?.Text ?? "[]"), castleLv, PedestalSkin);
    }

    public bool MayTake(NCItem item)
    {
        if (item.IsForChallenge) ZUITool.instance?.ShowMessage(Language.Get(OnlyForChallenge));
        else if (item.IsTooDear)
        {
            ZUITool.instance?.ShowMessage("材料数不足,不能继续装配");
            costBox.ShakeCost();
        }
        return !item.IsForChallenge && !item.IsTooDear;
    }

    public bool Lift(int id, int skin, Vector2 pointer) => crane.Lift(id, skin, pointer);

    public void Carry(Vector2 pointer) => crane.Carry(pointer);

    public void Drop(Vector2 pointer) => crane.Drop(pointer);

    public void ShowPrices(List<NCItem> items, bool showAnim)
    {
        // The shelf is filled before the first layout is loaded, and then there is no grid to
        // price by.
        if (Grid is not { } grid) return;
        // With a limit of 100 and a cost of 80, parts whose next copy costs more than 20 are too
        // dear.
        var surplus = grid.Rules.MaxCost - grid.Cost;
        foreach (var item in items) item.SetUseCount(grid.CopiesOf(item.id), surplus, showAnim);
    }

    public void ShowDetails(NCItem item)
    {
        // Remembers that the player has looked at the part, so it no longer raises a dot on its
        // tab.
        ZUserData.instance?.castleComHasShow.Add(item.id);
        _ShowCastleInfo(item.id, null);
    }

    /// <param name="piece">The placed piece that was clicked. It or its extension takes the skin chosen in the dialog.</param>
    public void _ShowCastleInfo(int id, CastleGrid.Piece? piece)
    {
        // These fields are static, so they are written on each call before the dialog opens;
        // values from an earlier piece would otherwise remain.
        SkillInfoDialog.isLeftCastle = piece is not null;
        // A null piece gives false, and the skin below then becomes 0.
        var isExtension = piece?.Part.Ext == id;
        SkillInfoDialog.leftCastleSkin = (isExtension ? piece?.Part.ExtSkin : piece?.Part.Skin) ?? 0;
        if (ZUITool.instance?.OpenSkillInfoDialog(id, isOtherView: false, CardInfoToolType.Castle) is not { } dialog) return;
        // The state before the dialog, which FlushShelf compares with the state after it.
        var (wasLocked, closed) = (!NCItem.IsUnlocked(id), false);
        dialog.FlushData = FlushShelf;
        dialog.OnClose = () =>
        {
            closed = true;
            FlushShelf();
        };
        dialog.ChangeLeftCastleSkin = skin =>
        {
            // Goes through Edit, so a new skin can be undone and counts as unsaved. Choosing the
            // same skin changes no text and redraws nothing.
            if (!Destroyed && Edit(_ => piece!.Part = isExtension ? piece.Part with { ExtSkin = skin } : piece.Part with { Skin = skin }))
                castleMapUI.Follow(animate: false);
        };

        // An unlock is celebrated once the dialog no longer covers the shelf.
        void FlushShelf()
        {
            // The dialog can still call back after the editor is gone.
            if (Destroyed) return;
            partSelectGroup.FlushItem(id);
            if (!closed || !wasLocked || !NCItem.IsUnlocked(id)) return;
            // Keeps a later flush from playing the unlock again.
            wasLocked = false;
            partSelectGroup.ShowUnlocked(id);
        }
    }

    protected override void Wire()
    {
        topUI!.Load(SystemType.组件);
        topUI.BackCallBack = _CloseClick;
        topUI.GoToResSpecialFunc = SkipCheckSave;
        cultivateSwitchUI.Load(CultivateType.组件);
        // Saves if needed, then puts the layout in use, and only then jumps. If the save has
        // already put it in use, SetIndex goes on at once.
        cultivateSwitchUI.BeforeLeaving = jump => SkipCheckSave(() => SetIndex(jump));
        jbsGroup.Load(CardInfoToolType.Castle);
        saveBut.AddListener(() => SaveBtnClick(null), "Btn_SetOn");
        clearBut.AddListener(_ClearBtnClick);
        backoutBut.AddListener(_Backout);
        shareBut.AddListener(CastleShare);
        castleInfoBut.AddListener(() => ZUITool.instance?.Open<CastleInfoDialog>()?.Open(this));
        exerciseBut.AddListener(_ClickExercise);
        changeModeBut.AddListener(() => SkipCheckSave(static () => ZUITool.instance?.SkipWidget(SystemType.战塔推荐)));
        pedestalSkinBut.AddListener(() =>
        {
            if (!IsSearching) pedestalSkinDialog.Show(this);
        });
        shareBut.Object.Active = ZUserData.instance?.canShare() == true;
        exerciseBut.Object.Active = castleFormationSlide.Active = !CastleTables.InTournament;
        // The row may just have been hidden for a tournament, so inactive buttons must be found
        // too.
        layoutTabs = castleFormationSlide.FindAllBelow<NCButton>(inactiveToo: true);
        foreach (var tab in layoutTabs) tab.OnClick += _ => _ClickIndexBtn(tab.type);
        // Attached to views as the map shows them, so a piece added later can be dragged and
        // clicked as well.
        castleMapUI.OnPieceShown += (piece, view) => PieceHandle.Attach(view, piece, this);
    }

    protected override void OnFrame()
    {
        var control = Keys.ControlDown;
        if (control && Keys.WentDown(Key.Z) && backoutBut.IsUncovered()) _Backout();
    }

    /// <summary>Shows a saved layout. A draft replaces it as an unsaved change, and so does a shared castle that the player has chosen.</summary>
    void _LoadIndex(int number)
    {
        index = number;
        undo.Clear();
        // Taken before any draft is applied, so that the draft differs from it and needSave
        // becomes true.
        savedText = LoadSaved().Text;
        // Both are read before the first Edit, which rewrites the draft. If both exist, the shared
        // castle comes last and one undo returns to the draft.
        string[] changes = [CastleDraft.Of(number), RCWidgetTools.GetUseCastleStr()];
        foreach (var layout in changes.Where(static layout => layout.Length > 0)) Edit(grid => grid.Load(CastleTables.Owned(CastleTables.Read(layout))));
        // Drawn after the edits, so the castle appears in its final state.
        castleMapUI.Show(Grid!, castleLv);
        foreach (var tab in layoutTabs) tab.SetStatus(tab.type == index ? ZButton.Status.Selected : ZButton.Status.UnSelected);
        // Edit may not have run at all, and the controls still show the previous layout.
        _UpdateCost();
        LoadAnima();
    }

    /// <summary>
    /// Must follow a change to the grid, the undo list or savedText, since the controls and the
    /// draft are derived from them here.
    /// </summary>
    void _UpdateCost()
    {
        costBox.SetCostText(Grid!.Cost, Grid.Rules.MaxCost);
        partSelectGroup.UpdateUseCount(showAnim: true);
        unsavedDot.Active = needSave;
        // An empty text forgets the draft, so undoing back to the saved layout removes it too.
        CastleDraft.Keep(index, needSave ? Grid.Text : "");
        clearIcon.Material = Grid.Pieces.Count == 0 ? Material.Grey : null;
        backoutIcon.Material = undo.IsEmpty ? Material.Grey : null;
    }

    void _ClickIndexBtn(int number)
    {
        if (number == index || IsSearching) return;
        ZSoundTool.PlaySound(ZSoundTool.S_Btn_TagSwitch);
        // Runs at once if nothing is unsaved, otherwise only after a successful save, so
        // _LoadIndex doesn't replace unsaved edits.
        SkipCheckSave(() =>
        {
            ZUITool.instance?.ShowMessage(Language.Get(NowShowing, number));
            _LoadIndex(number);
        });
    }

    void _ClearBtnClick()
    {
        if (IsSearching || ZUITool.instance is not { } ui) return;
        if (Grid!.Pieces.Count == 0)
        {
            ZSoundTool.PlaySound("Btn_SetOn");
            ui.ShowMessage(Language.Get(NothingToClear));
        }
        else ui.DialogOpen("你是否要确定清空所有组件？", Clear, cancelBtn: true);

        void Clear()
        {
            ui.ShowMessage(Language.Get(AllCleared));
            // Clearing is one undo step, so the button beside it can bring the parts back.
            Edit(static grid => grid.Load([]));
            castleMapUI.Follow(animate: true);
        }
    }

    void _ClickExercise()
    {
        if (IsSearching) return;
        // The practice fight starts last, once the layout is saved and in use.
        SkipCheckSave(() => SetIndex(static () =>
        {
            ZSoundTool.PlaySound("Form_Close");
            ScreenServices.StartPractice(GamePara.ExerciseBattleType.组件训练);
        }));
    }
}
