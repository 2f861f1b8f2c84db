/*
 * Applies a number to one axis or the whole of a vector, or reads an axis or the length. Run
 * derives both axis and operation from the enum's numeric value, so the order of its members is
 * part of the logic. Both outputs are written on every run; reading operations pass the vector on
 * unchanged.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Changes a vector by a number, or reads a number from it.</summary>
public sealed class NFA_Vector3FloatCalculation : NFInstantAction
{
    /// <summary>In rows of three, one for each axis.</summary>
    public enum CaluculationType
    {
        /// <summary>
        /// Each row must start at a multiple of three, in the order X, Y, Z.
        /// </summary>
        替换X, 替换Y, 替换Z,
        加X, 加Y, 加Z,
        乘X, 乘Y, 乘Z,
        取X, 取Y, 取Z,
        变正X, 变正Y, 变正Z,
        变负X, 变负Y, 变负Z,
        magnitude,
        乘XYZ,
    }

    [NFReads<Vector3>] public string? vec1;
    [NFParam] public CaluculationType caluculationType;
    [NFFormula] public string? value;
    [NFWrites<Vector3>] public string? result;

    /// <summary>Gets 0 from the operations that change the vector.</summary>
    [NFWrites<float>] public string? resultFloat;

    protected override void Run(object? arg)
    {
        var vector = Read<Vector3>(vec1);
        var operand = Evaluate(value);
        var number = 0f;
        var axis = (int)caluculationType % 3;
        // The two members after the rows belong to no axis, so they are handled before the split.
        if (caluculationType == CaluculationType.magnitude) number = vector.Length();
        else if (caluculationType == CaluculationType.乘XYZ) vector *= operand;
        else if (axis >= 0)
        {
            // Subtracting the axis gives the row's X member: 加Y is 4, so its axis is 1 and 4 - 1 =
            // 3 selects 加X.
            switch (caluculationType - axis)
            {
                case CaluculationType.替换X: vector[axis] = operand; break;
                case CaluculationType.加X: vector[axis] += operand; break;
                case CaluculationType.乘X: vector[axis] *= operand; break;
                case CaluculationType.取X: number = vector[axis]; break;
                case CaluculationType.变正X: vector[axis] = MathF.Abs(vector[axis]); break;
                case CaluculationType.变负X: vector[axis] = -MathF.Abs(vector[axis]); break;
            }
        }
        Write(result, vector);
        Write(resultFloat, number);
    }
}
