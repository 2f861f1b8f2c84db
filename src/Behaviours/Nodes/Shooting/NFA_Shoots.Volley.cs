/*
 * Does the aiming and launching for NFA_Shoots, while the waits, calls and animations stay in its
 * Shoot routine. The constructor reads the inputs, picks the offset lists by flight type and,
 * unless the node forbids it, fills a queue with projectiles. Shoot then calls Fire with rising
 * indexes, and each call refreshes the shared aim, shifts start and target for its shot and
 * launches a projectile from the queue, or a newly taken one if the queue is empty. What is left
 * in the queue at the end of the node's life is destroyed.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

public sealed partial class NFA_Shoots
{
    /// <summary>One run of the node: aims and fires each of its shots.</summary>
    sealed class Volley
    {
        /// <summary>At shorter distances to the target, in world units, the offsets shrink in proportion.</summary>
        const float FullSpreadDistance = 12;

        /// <summary>Shorter distances count as this, so that the offsets never vanish.</summary>
        const float LeastDistance = .1f;

        readonly NFA_Shoots node;
        readonly NFUnit shooter;
        readonly Hashtable row;
        readonly List<int> ids;
        readonly byte client;
        readonly string? group;
        readonly List<Vector3>? startOffsets, endOffsets;
        readonly List<float>? angles, speeds;

        /// <summary>Projectiles taken from the pool in advance, still inactive.</summary>
        readonly Queue<NFArrow> ready = [];

        Vector3 start, target;
        /// <summary>
        /// When start and target were last read; RefreshAim compares it with the current time.
        /// </summary>
        float aimedAt = QelFixedUpdateManager.time;

        public Volley(NFA_Shoots node, int shots)
        {
            this.node = node;
            shooter = node.unit;
            row = UnitMaker.RowOf(NFUnitType.Arrows, node.arrowTemplateID);
            // A copy, so later changes to the list don't reach this run. Unlike the other lists it
            // doesn't repeat: 3 waves of 4 shots need 12 ids, as Fire indexes it directly.
            ids = [.. node.Read<List<int>>(node.arrowIDs) ?? []];
            client = node.Read<byte>(node.clientID);
            // One group for the whole run: a first id of 41 on the right side gives "41Right".
            group = ids is [var first, ..] ? $"{first}{shooter.team?.type}" : null;
            (start, target) = (ReadStart(), ReadTarget());
            var (startKey, endKey) = node.arrowFlyType switch
            {
                ArrowFlyType.抛物线 => (node.curve_startOffsetList, node.curve_endOffsetList),
                ArrowFlyType.直线 => (node.line_startOffsetList, node.line_endOffsetList),
                ArrowFlyType.自定义曲线 => (node.custom_startOffsetList, node.custom_endOffsetList),
                _ => (null, null),
            };
            startOffsets = node.Read<List<Vector3>>(startKey);
            endOffsets = node.Read<List<Vector3>>(endKey);
            // Null for the other flight types, which makes Fire skip the turn.
            angles = node.arrowFlyType == ArrowFlyType.直线 ? node.Read<List<float>>(node.line_shotAngleList) : null;
            speeds = node.Read<List<float>>(node.speedRandomList);

            // Nothing is queued in this case, so there is nothing to clean up either.
            if (node.ignoreTemplatePretreatment) return;
            while (ready.Count < shots && Take() is { } arrow) ready.Enqueue(arrow);
            // Shoot can break off before its last shot, which leaves projectiles in the queue.
            node.Life.OnEnd(DropUnfired);
        }

        bool OnRight => shooter.team?.type == TeamType.Right;

        /// <summary>Null when the projectile can't be made, or has been already.</summary>
        public NFUnitInfo? Fire(int index, out Vector3 facing)
        {
            RefreshAim();
            var arrowId = ids[index];
            var from = Shifted(start, GetValue(startOffsets, index), node.startOffsetInTeam, node.coverStartPosByStartOffset);
            var to = Shifted(target, GetValue(endOffsets, index), node.endOffsetInTeam, node.coverEndPosByEndOffset);
            // Turns around the shifted start. The sign flips on the right because a
            // counter-clockwise turn tilts a leftward shot down: with 30 degrees, (-1, 0) is
            // turned by -30 and becomes about (-0.87, 0.5).
            if (angles is not null) to = from + (to - from).Rotate(GetValue(angles, index) * (OnRight ? -1 : 1), Vector3.UnitZ);
            facing = (to - from).Unit();
            // The id is checked first, so a shot that was made already uses up no queued
            // projectile. The facing is set before this return because Shoot plays the animation
            // even without a projectile.
            if (UnitMaker.Made(client, arrowId) is not null || (ready.TryDequeue(out var taken) ? taken : Take()) is not { } arrow) return null;

            // A queued projectile was taken at the start position of that time, without an offset,
            // so it has to be placed anew before UnitMaker.Start.
            arrow.Transform.Position = from;
            arrow.Transform.Right = facing;
            arrow.posInfos.Update(arrow, forced: true);
            UnitMaker.Start(arrow, row, client, arrowId, shooter.team, shooter.GetInfo(), ParamFor(arrowId), to);
            arrow.AddSpeedRate(GetValue(speeds, index));
            arrow.groupId = group;
            UnitMaker.Report(node.tree, arrow, key: null);
            return arrow.GetInfo();
        }

        Vector3 ReadStart() => node.Read(node.startPos, shooter.GetInfo()!.attPos);

        Vector3 ReadTarget() => node.Read<Vector3>(node.targetPos);

        void RefreshAim()
        {
            // Shots within one time step share an aim, and the first step uses what the
            // constructor read.
            if (QelFixedUpdateManager.time <= aimedAt) return;
            aimedAt = QelFixedUpdateManager.time;
            if (node.startPosUpdate) start = ReadStart();
            if (node.targetPosUpdate) target = ReadTarget();
        }

        Vector3 Shifted(Vector3 point, Vector3 offset, bool mirrored, bool absolute)
        {
            // The offset is the position itself here, so a missing or empty list gives the world
            // origin.
            if (absolute && !mirrored) return offset;
            // Measured between the unshifted start and target, ignoring Z. At 6 units the factor
            // is 6 / 12, so an offset of (2, 1) becomes (1, 0.5); from 12 units on it applies in
            // full.
            var spread = Math.Clamp((start - target).XY().Length(), LeastDistance, FullSpreadDistance) / FullSpreadDistance;
            return point + offset.SetRateX(mirrored && OnRight ? -1 : 1) * spread;
        }

        /// <summary>
        /// A hero's projectiles get an index from the ids. Other shooters hand down the index they
        /// were created with, so they need a createUnitParam, except a servant that is its own
        /// createrBase, which keeps what TreeCreate set. Monsters also hand down level and quality.
        /// </summary>
        CreateUnitParam ParamFor(int arrowId)
        {
            var param = CreateUnitParam.TreeCreate(arrowId, shooter, node.tree, arrowId);
            if (shooter is NFRole) param.createIndex = node.IfRoleUseSameCreateIndex ? ids[0] : arrowId;
            else if (shooter is not NFServant || shooter.createrBase != shooter.GetInfo()) param.createIndex = shooter.createUnitParam!.createIndex;
            if (shooter is NFEnemy) (param.createLevel, param.createQuality) = (shooter.unitLevel, shooter.quality);
            return param;
        }

        NFArrow? Take()
        {
            // Null ends the filling of the queue early, and makes Fire give up the shot.
            var arrow = shooter.TakeArrow(node.arrowTemplateID, start);
            arrow?.Object.Active = false;
            return arrow;
        }

        /// <summary>
        /// Fired projectiles have left the queue by now, so they fly on.
        /// </summary>
        void DropUnfired()
        {
            while (ready.TryDequeue(out var arrow)) arrow.Live()?.Object.Destroy();
        }
    }
}
