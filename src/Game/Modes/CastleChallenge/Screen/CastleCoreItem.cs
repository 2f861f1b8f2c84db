using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A card that builds a castle part. The battle screen shows the part under the pointer, pays for it and builds it.</summary>
public sealed class CastleCoreItem : FightCard
{
    /// <summary>Canvas units by which a chosen card rises, and the seconds that it takes.</summary>
    const float Raise = 19, RaiseTime = .5f;

    static readonly Color tooDear = Color.Parse("#ff4a3d"), dim = Color.Parse("#8c90ad");

    /// <summary>The card cools down after each use; it costs energy; it keeps the pictures of its template.</summary>
    public bool useCDTime = true, useCost = true, dontChangeImage;

    /// <summary>The part that rises.</summary>
    public UiRect moveTrans = null!;

    public Image bgImage = null!, lineImage = null!, iconImage = null!, costImage = null!;

    /// <summary>Covers what is left of the cool-down.</summary>
    public Image cdMaskImage = null!;

    public Image selectImage = null!;
    public Label costText = null!;

    /// <summary>Shows on a card that costs nothing.</summary>
    public SceneObject freeTag = null!;

    /// <summary>Flashes when the card can be used again.</summary>
    public Particles? readyEffect;

    /// <summary>False: it can't be used at all.</summary>
    [RunTime] public bool active = true;

    /// <summary>Looks as if it couldn't be used.</summary>
    [RunTime] public bool maskImageState;

    /// <summary>On the level's clock, which stands still during a pause.</summary>
    [RunTime] public float lastUseTime;

    /// <summary>Seconds of the cool-down.</summary>
    [RunTime] public float cardTime;

    [RunTime] public float cost;

    bool wasReady = true;

    public event QelEvent<CastleCoreItem>? OnSelectItem, OnUnSelectItem;

    /// <summary>It was dragged out of itself and let go.</summary>
    public event QelEvent<CastleCoreItem>? OnDragEndItem;

    /// <summary>Its place in the row.</summary>
    [RunTime] public int index { get; private set; }

    [RunTime] public int castleID { get; private set; }

    /// <summary>The part's row.</summary>
    [RunTime] public Hashtable castleData { get; private set; } = [];

    /// <summary>It is chosen.</summary>
    [RunTime] public bool locked { get; private set; }

    public bool CostEnough => !useCost || cost <= (CastleCoreWidget.instance?.curEnergy ?? 0);

    public bool CDComplate => !useCDTime || TimeLeft <= 0;

    /// <summary>A card that is too dear can be chosen and dragged; the screen refuses to build the part.</summary>
    public override bool CanUse => CDComplate && active;

    protected override bool IsChosen => locked;

    static float Now => CastleCoreController.Current?.AllRunTime ?? 0;

    float TimeLeft => Math.Clamp(lastUseTime + cardTime - Now, 0, cardTime);

    public void Load(int castleID, float cardTime, int index)
    {
        this.cardTime = cardTime;
        lastUseTime = -cardTime;
        cdMaskImage.Object.Active = useCDTime;
        costImage.Object.Active = useCost;
        freeTag.Active = !useCost;
        selectImage.Object.Active = false;
        Reset(castleID, index);
    }

    /// <summary>Gives the card another part.</summary>
    public void Reset(int castleID, int index)
    {
        this.index = index;
        this.castleID = castleID;
        castleData = GamePara.GetCastleParts(castleID)!;
        cost = useCost ? castleData.GetVal("castlecorecost", 0) : 0;
        costText.Text = $"{cost}";
        if (dontChangeImage) return;
        var quality = castleData.GetVal("quality", 0) + 1;
        iconImage.Sprite =
            ZResTool.GetToolIcon(CastleTables.SkinOf(castleID, ZUserData.instance?.GetCastComInfo(castleID, canNull: true).GetVal("skin", 0) ?? 0));
        bgImage.Sprite = CardPicture(quality, "back");
        lineImage.Sprite = CardPicture(quality, "line");
    }

    /// <summary>The part was built: begins to cool down.</summary>
    public void CreatedCastle() => lastUseTime = Now;

    /// <summary>Puts the card back without telling anybody.</summary>
    public void UnLockThis()
    {
        if (locked) SetLocked(false);
    }

    public int GetLevel() => CastleCoreController.Current?.GetLevel(castleID) ?? 1;

    protected override void Choose()
    {
        OnSelectItem?.Invoke(this);
        SetLocked(true);
    }

    protected override void PutBack() => OnUnSelectItem?.Invoke(this);

    protected override void Drop(Vector2 screen) => OnDragEndItem?.Invoke(this);

    protected override void OnFrame()
    {
        if (useCDTime) cdMaskImage.FillAmount = cardTime > 0 ? TimeLeft / cardTime : 0;
        if (CDComplate && !wasReady) readyEffect?.Play();
        wasReady = CDComplate;
        costText.Color = CostEnough ? Color.White : tooDear;
        if (CastleCoreController.Current is { PauseRoutine: true }) return;
        bgImage.Color = lineImage.Color = iconImage.Color = CostEnough && CDComplate && !maskImageState ? Color.White : dim;
    }

    static Sprite? CardPicture(int quality, string part) =>
        ZResTool.GetSprite(ZResTool.AtlasType.ncicon, $"quality_{quality}_{part}_castlecore", canNull: true);

    void SetLocked(bool on)
    {
        locked = on;
        selectImage.Object.Active = on;
        moveTrans.Tween(Prop.AnchoredY, on ? Raise : 0, RaiseTime).With(Ease.BackOut);
    }
}
