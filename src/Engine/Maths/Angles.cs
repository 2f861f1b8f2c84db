using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Rotations in degrees. Euler angles (x, y, z) apply z first, then x, then y; +z turns x toward y.</summary>
public static class Angles
{
    public static Quaternion FromEuler(Vector3 degrees) =>
        About(Vector3.UnitY, degrees.Y) * About(Vector3.UnitX, degrees.X) * About(Vector3.UnitZ, degrees.Z);

    public static Quaternion About(Vector3 axis, float degrees)
    {
        var (sin, cos) = HalfSinCos(degrees);
        return new(axis * sin, cos);
    }

    /// <summary>The angles of a rotation, each from 0 up to 360.</summary>
    public static Vector3 ToEuler(Quaternion q)
    {
        // In double, so that a half turn reads back as exactly 180.
        double x = q.X, y = q.Y, z = q.Z, w = q.W;
        var sinX = Math.Clamp(-2 * (y * z - w * x), -1, 1);
        double aboutY, aboutZ;
        if (Math.Abs(sinX) > .9999995)
        {
            // Gimbal lock: y and z rotate about the same axis, so put it all into y.
            aboutY = Math.Atan2(-2 * (x * z - w * y), 1 - 2 * (y * y + z * z));
            aboutZ = 0;
        }
        else
        {
            aboutY = Math.Atan2(2 * (x * z + w * y), 1 - 2 * (x * x + y * y));
            aboutZ = Math.Atan2(2 * (x * y + w * z), 1 - 2 * (x * x + z * z));
        }
        return new(Degrees(Math.Asin(sinX)), Degrees(aboutY), Degrees(aboutZ));
    }

    /// <summary>The shortest turn that brings one direction onto another; opposite directions in the x-y plane turn about y.</summary>
    public static Quaternion Between(Vector3 from, Vector3 to)
    {
        from = from.Unit();
        to = to.Unit();
        var dot = Vector3.Dot(from, to);
        if (dot < -.9999999f)
        {
            var axis = MathF.Abs(from.Y) < .9f ? Vector3.UnitY : Vector3.UnitZ;
            return new((axis - from * Vector3.Dot(axis, from)).Unit(), 0);
        }
        return Quaternion.Normalize(new(Vector3.Cross(from, to), 1 + dot));
    }

    /// <summary>The angle brought into 0 up to 360.</summary>
    public static float Wrap(float degrees)
    {
        degrees %= 360;
        if (degrees < 0) degrees += 360;
        return degrees >= 360 ? 0 : degrees;
    }

    /// <summary>The turn from one angle to another by the shorter way, from -180 to 180.</summary>
    public static float Shortest(float from, float to)
    {
        var turn = Wrap(to - from);
        return turn > 180 ? turn - 360 : turn;
    }

    static (float Sin, float Cos) HalfSinCos(float degrees)
    {
        // Quarter and half turns are set, read and compared exactly, so their sines must be exact as well.
        var turn = degrees % 720;
        if (turn < 0) turn += 720;
        return turn switch
        {
            0 => (0, 1),
            180 => (1, 0),
            360 => (0, -1),
            540 => (-1, 0),
            _ => ((float)Math.Sin(turn * Math.PI / 360), (float)Math.Cos(turn * Math.PI / 360)),
        };
    }

    static float Degrees(double radians)
    {
        var degrees = (float)(radians * 180 / Math.PI);
        return MathF.Abs(degrees) < 1e-5f ? 0 : Wrap(degrees);
    }
}
