/*
 * Keeps the layers of one buff state and turns them into effects, a count label and calls to a
 * behaviour object. The manager adds a layer for a buff unit, removes it when that unit is
 * destroyed, and calls the update from its routine. Sorting puts the layer with the least time
 * last, where both renewal and expiry look for it. Expiry takes two steps: the update has the buff
 * unit destroyed, and that unit's destroy event leads back to the removal.
 */
using System.Globalization;

namespace Keepfall.Game;

public sealed partial class BuffStateManager
{
    /// <summary>The layers of one buff state on one carrier, with their effects and count label.</summary>
    public sealed class BuffState
    {
        /// <summary>How far in front of the carrier its body effect is.</summary>
        const float Depth = 5;

        public readonly BuffStateType BuffStateType;
        public readonly BuffStateTypeAttribute rules;
        public readonly NFUnit parent;
        public readonly Transform parentTrans;
        public readonly IBuffStateAction buffStateAction;

        /// <summary>Most time left first, as of the last add or removal.</summary>
        public readonly List<BuffStateElement> buffStateElements = [];

        readonly HeldEffect title, body;
        Label? showNumText;

        public BuffState(BuffStateType kind, NFUnit carrier, Transform anchor, string? effectName_title, string? effectName_body)
        {
            BuffStateType = kind;
            rules = buffStateAttributeDic[kind];
            parent = carrier;
            parentTrans = anchor;
            buffStateAction = rules.CreateBuffStateAction();
            title = new(effectName_title, carrier.actionAddEffect);
            body = new(effectName_body, null);
        }

        public FightEffect? fightEffect_title => title.Effect;

        public FightEffect? fightEffect_body => body.Effect;

        /// <summary>The layer-count tip on the fight's canvas.</summary>
        public SceneObject? showNumObj { get; private set; }

        /// <summary>
        /// At the limit the last layer is renewed. With a limit of 3 and 9, 6 and 2 seconds left,
        /// adding 8 gives 9, 8 and 6 either way; the rules only decide which of the two buff units
        /// survives.
        /// </summary>
        internal void Add(NFBuff buffUnit, float stateTime)
        {
            var layers = buffStateElements;
            NFUnit? spare = null;
            if (layers.Count < rules.MaxLayer) layers.Add(new(buffUnit.GetInfo()!, stateTime));
            else if (rules.ChangeUnit)
            {
                spare = layers[^1].LiveUnit;
                layers[^1] = new(buffUnit.GetInfo()!, stateTime);
            }
            else
            {
                spare = buffUnit;
                // The new time replaces the old one, even if it is shorter.
                layers[^1].RemainingTime = stateTime;
            }
            Sort();
            // By now no layer refers to the spare unit, so the removal that its destroy event
            // triggers finds nothing and leaves the renewed layer alone.
            if (spare is not null) DestroyBuff(spare);
            if (!buffStateAction.Active) buffStateAction.Play();
            buffStateAction.AddElementChanged();
        }

        /// <summary>
        /// An unknown buff unit is ignored. Losing the last layer only pauses the behaviour; the
        /// next add plays it again.
        /// </summary>
        internal void Remove(NFUnitInfo? buff)
        {
            if (buffStateElements.Find(layer => layer.BuffUnitInfo == buff) is { } found) buffStateElements.Remove(found);
            Sort();
            if (buffStateAction.Active && buffStateElements.Count == 0) buffStateAction.Pause();
        }

        internal void Update(ApplyUnitType carrierKind, Template? tipTemplate)
        {
            // This is the list itself, not a copy, so the checks further down see layers that the
            // behaviour adds or removes.
            var layers = buffStateElements;
            if (layers.Count == 0) Hide();
            else ShowBody();
            // The body effect is already handled, so it also appears on carriers that stop here.
            // Their layers do not expire by time in this method.
            if ((rules.CanShowUnitType & carrierKind) == 0) return;
            if (layers.Count > 0) ShowTitle(tipTemplate);
            if (layers.Count > 0 || rules.ZeroCountNeedUpdate) buffStateAction.Update(parent, layers, false);

            // Looks at one layer per call; exactly 0 seconds still counts as alive.
            if (layers is not [.., { RemainingTime: < 0 } last]) return;
            // A unit that is already gone will send no event, so its layer is dropped directly.
            // Otherwise the flag keeps the destroy event from being sent again on each update
            // until the layer is removed.
            if (last.LiveUnit is null) Remove(last.BuffUnitInfo);
            else if (!last.destroyed) last.DestroyUnit();
        }

        /// <param name="x">Horizontal offset in the anchor's local space.</param>
        internal void Place(float x, Canvas canvas)
        {
            var place = title.Effect?.Transform;
            if (place is not null) place.LocalPosition = place.LocalPosition with { X = x };
            // Needs an existing label, which the caller checks. Without a title effect the same
            // offset is taken from the anchor.
            showNumObj!.Transform.Position = TrasformTool.WorldPostionToCanvas(place?.Position ?? parentTrans.PointToWorld(new(x, 0, 0)), canvas);
        }

        internal void Hide()
        {
            title.Stop();
            body.Stop();
            HideTip();
        }

        /// <summary>
        /// Clearing the fields lets the next shown update make a new label.
        /// </summary>
        internal void HideTip()
        {
            showNumObj.Live()?.Destroy();
            showNumObj = null;
            showNumText = null;
        }

        /// <summary>
        /// The depth is absolute while the effect hangs on the moving heart, so the position is set
        /// anew each time.
        /// </summary>
        void ShowBody()
        {
            var at = parent.heart!.Position with { Z = ViewDepth.Towards(Depth) };
            body.Start(at, parent.heart);
            if (body.Effect is { } effect) effect.Transform.Position = at;
        }

        /// <summary>
        /// The label is made even when the count is not shown, with empty text, because the manager
        /// spaces titles by the states that have one.
        /// </summary>
        void ShowTitle(Template? tipTemplate)
        {
            title.Start(parentTrans.Position, parentTrans);
            if (showNumObj is null && tipTemplate is not null && NFCamera.current?.canvas is { } canvas)
            {
                showNumObj = tipTemplate.Create(canvas.Object);
                showNumObj.Active = true;
                showNumText = showNumObj.FindBelow<Label>();
            }
            if (showNumText is not null) showNumText.Text = rules.ShowLayer ? buffStateElements.Count.ToString(CultureInfo.InvariantCulture) : "";
        }

        /// <summary>
        /// Comparing y with x gives descending order; layers with equal times may change places.
        /// </summary>
        void Sort() => buffStateElements.Sort(static (x, y) => y.RemainingTime.CompareTo(x.RemainingTime));
    }
}
