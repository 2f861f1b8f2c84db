/*
 * Maps a number to a set of position and visibility changes entered as data. SetStatus looks up
 * the entry in controls, whose Apply runs its moves first and then its visibility changes. Nothing
 * undoes the previous status, so each entry must set everything that differs from the others.
 */
using System.Globalization;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Moves and shows objects by a number or the value of an enum.</summary>
public sealed class StatusControl : Component
{
    public enum PositionType { WorldPosition, LocalPosition, AnchoredPosition }

    public Component? uiBase;

    /// <summary>The enum's name, for authors.</summary>
    public string statusType = "";

    public Controls[] controls = [];

    /// <summary>Applies the first entry with this value, if there is one.</summary>
    public void SetStatus(int e) => Array.Find(controls, entry => entry.statusVal == e)?.Apply();

    /// <summary>
    /// Matches by the underlying number, so a member equal to 2 selects the entry whose statusVal
    /// is 2. A value outside the range of int throws.
    /// </summary>
    public void SetStatus(Enum e) => SetStatus(Convert.ToInt32(e, CultureInfo.InvariantCulture));

    /// <summary>What one value changes.</summary>
    [Authored]
    public sealed class Controls
    {
        /// <summary>The value's name, for authors.</summary>
        public string statusName = "";

        public int statusVal;
        public ChangePos[] changePoses = [];
        public ChangeActive[] changeActives = [];

        public void Apply()
        {
            foreach (var change in changePoses) change.Apply();
            foreach (var change in changeActives) change.Apply();
        }
    }

    [Authored]
    public abstract class ControlBase
    {
        public virtual void Apply() { }
    }

    [Authored]
    public sealed class ChangePos : ControlBase
    {
        public Transform? transform;
        public PositionType positionType;
        public Vector3 position;

        /// <summary>
        /// Does nothing without a transform. An anchored position uses only x and y, and is skipped
        /// if the transform isn't a UiRect.
        /// </summary>
        public override void Apply()
        {
            if (transform is null) return;
            if (positionType == PositionType.LocalPosition) transform.LocalPosition = position;
            else if (positionType == PositionType.WorldPosition) transform.Position = position;
            else (transform as UiRect)?.AnchoredPosition = position.XY();
        }
    }

    [Authored]
    public sealed class ChangeActive : ControlBase
    {
        public SceneObject? go;
        public bool show;

        /// <summary>
        /// An entry without an object is skipped.
        /// </summary>
        public override void Apply() => go?.Active = show;
    }
}
