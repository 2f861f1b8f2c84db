using System.Collections;

namespace Keepfall.Game;

/// <summary>Base of the castle screen and the editor, which both show one of the player's layouts.</summary>
public abstract class CastleScreen<T> : ZWidget<T> where T : CastleScreen<T>
{
    bool wired;

    public UIMap castleMapUI = null!;
    public CastleCostBox costBox = null!;
    public CultivateSwitchUI cultivateSwitchUI = null!;

    /// <summary>Which of the player's layouts is shown, from 1.</summary>
    [RunTime] public int index;

    [RunTime] public int castleLv;

    public CastleGrid? Grid { get; protected set; }

    /// <summary>Looked up anew each time, since a save reloads the record.</summary>
    public Hashtable? currentCastleData => ZUserData.instance?.GetCastleData(GamePara.widgetEntranceType);

    public int PedestalSkin => currentCastleData.GetVal("castle_skin" + index, 0);

    protected List<PlacedPart> SavedLayout => CastleTables.Read(currentCastleData.GetVal("castle" + index, ""));

    public override void Open()
    {
        base.Open();
        if (!wired) Wire();
        wired = true;
        index = currentCastleData.GetVal("is_castle", 1);
        castleLv = CastleTables.ShownLevel;
        ZSoundTool.PlaySound("Form_Open");
    }

    public void LoadAnima()
    {
        castleMapUI.CreatePedestal(PedestalSkin, castleLv);
        castleMapUI.InitAnima2();
    }

    /// <summary>Called once, before the first opening.</summary>
    protected abstract void Wire();

    protected CastleGrid LoadSaved()
    {
        Grid = new(CastleTables.ShownRules);
        Grid.Load(SavedLayout);
        return Grid;
    }

    protected static void Leave()
    {
        ZSoundTool.PlaySound("Form_Close");
        ScreenServices.Ui.BackOrHome();
    }
}
